/** Formats dates, templates, names and amounts for the screens. */
export class Utils {
  /**
   * Replaces the first run of each of Y, m, d, H, M and S; a longer run pads with zeros.
   *
   *   Utils.dateFormat('YYYY-mm-dd HH:MM:SS', new Date());
   */
  static dateFormat(pattern: string, date: Date): string {
    const fields = {
      Y: date.getFullYear(),
      m: date.getMonth() + 1,
      d: date.getDate(),
      H: date.getHours(),
      M: date.getMinutes(),
      S: date.getSeconds(),
    };
    let text = pattern;
    for (const [letter, value] of Object.entries(fields)) {
      text = text.replace(new RegExp(`${letter}+`), (run) => String(value).padStart(run.length, '0'));
    }
    return text;
  }

  /** `Utils.format('{0}={1}&', ['id', 7])`; with a record, by the names of its fields. */
  static format(template: string, values: readonly unknown[] | Record<string, unknown>): string {
    const byKey = values as Record<string, unknown>;
    return template.replace(/\{([^{}]+)\}/g, (all, key) =>
      Object.hasOwn(byKey, key) && byKey[key] !== undefined ? String(byKey[key]) : all,
    );
  }

  /** @others */
  static formatGoldNum(amount: number): string {
    const text = String(amount);
    if (text.length < 7) return text;
    const [unit, name] = text.length === 7 ? [1e4, '万'] : [1e8, '亿'];
    const value = amount / unit;
    return (value > 100 ? Math.trunc(value) : value.toFixed(3)) + name;
  }

  /** Cuts a name to the width of `maxChars` Chinese characters; a Latin letter takes half of one. */
  static strClamp(text: string | null | undefined, maxChars = 11, ellipsis: string | null = '...'): string {
    const whole = text ?? '';
    const end = ellipsis ?? '...';
    if (whole.length <= maxChars) return whole;
    let width = 0;
    let fits = 0;
    let fitsWithEnd = 0;
    let at = 0;
    for (const char of whole) {
      at += char.length;
      // It only picks the coloured form of the sign before it.
      const isSelector = char === '\ufe0f';
      if (!isSelector) {
        width += char.codePointAt(0)! < 0x80 ? 1 : 2;
        if (width > 2 * maxChars) return whole.slice(0, end ? fitsWithEnd : fits) + end;
        fitsWithEnd = fits;
      }
      fits = at;
    }
    return whole;
  }

  /** Empty for what is missing, 0 or false. */
  static toString(value?: unknown): string {
    return value ? String(value) : '';
  }

  static distance(a: { x: number; y: number }, b: { x: number; y: number }): number {
    return Math.hypot(a.x - b.x, a.y - b.y);
  }

  /** The point opposite on a board of 9 columns and 10 rows, numbered row by row. @others */
  static getReversePos(index: number): number {
    return 9 * (9 - Math.floor(index / 9)) + (8 - (index % 9));
  }

  /** Lowest byte first. @others */
  static num2Ip(address: number): string | null {
    if (!address) return null;
    return [0, 8, 16, 24].map((shift) => (address >>> shift) & 255).join('.');
  }
}

/** On signed numbers of 32 bits. @others */
export class bit {
  static band = (a: number, b: number) => a & b;
  static bor = (a: number, b: number) => a | b;
  static bxor = (a: number, b: number) => a ^ b;
  static bnot = (a: number) => ~a;
  static lshift = (a: number, by: number) => a << by;
  static rshift = (a: number, by: number) => a >> by;
}
