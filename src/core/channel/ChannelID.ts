/** Where a build is distributed. The last four have share variants only and are never detected. */
export enum ChannelID {
  Develop = 0,
  Web = 1,
  WeChat = 2,
  Oppo = 3,
  Huawei = 4,
  Vivo = 5,
  Honor = 6,
  Mi = 7,
  Official = 8,
  TB = 9,
  TT = 10,
  QQ = 11,
  ALI = 12,
}
