/** One measured figure of `npm run bench`: a ratio where a reference exists, else a time or a size. */
export interface Figure {
  name: string;
  unit: 'ms' | 'times' | 'MB' | 'KB' | 'files';
  atMost: number;
  measure(): number | Promise<number>;
}
