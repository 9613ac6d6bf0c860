/** What the loading window says it waits for. */
export enum EnumLoadingType {
  /** A game goes on where the player left it. */
  GAME_RESUME = 0,
  LOADING = 1,
  /** A table is put together. */
  ZUZHUO = 2,
}
