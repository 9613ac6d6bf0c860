/** What each order of this run is for. */
export const soldProducts = new Map<string, string>();
