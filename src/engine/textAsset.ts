/** A text or JSON file of a bundle. */
export class TextAsset {
  constructor(readonly text: string) {}

  /** Parsed anew at each call, so the caller owns what he gets. */
  get json(): unknown {
    return JSON.parse(this.text);
  }
}
