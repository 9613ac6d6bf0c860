/** The mall's two shops, by what is bought. */
export enum ShopType {
  Coin = 0,
  Sycee = 1,
}
