import type { MahjongTable } from './MahjongTable';

/** Something that only some rules have. It's kept by the record of the table, which answers for it to rule sets. */
export abstract class RecordPart {
  constructor(protected readonly table: MahjongTable) {}
}
