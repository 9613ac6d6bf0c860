/** Route names and the 16-bit codes that stand for them on the wire. Each end of a link keeps its own. */
export class RouteDictionary {
  private codes = new Map<string, number>();
  private routes = new Map<number, string>();

  registerRoute(route: string, code: number): void {
    this.codes.set(route, code);
    this.routes.set(code, route);
  }

  /** Another server may stand behind the same address: it reads the codes that it has given itself. */
  forgetCodes(): void {
    this.codes.clear();
  }

  codeOf(route: string): number | undefined {
    return this.codes.get(route);
  }

  routeOf(code: number): string | undefined {
    return this.routes.get(code);
  }
}
