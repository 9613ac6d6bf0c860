const unit = <Title extends string, Value extends number>(title: Title, value: Value, name?: string) => ({
  title,
  type: 'unit',
  value,
  mutex: [] as number[],
  ...(name && { name }),
});

/** The rules that the host of a Harbin mahjong room chooses from, as the create screen shows them. */
export const MahjongHaebRuleConfig = {
  Config: {
    /** The player's last choice is kept; one of a lower version gives way to this form. */
    version: 2.8,
    type: 'object',
    jushu: {
      index: 5,
      name: 'jushu',
      title: '局数',
      type: 'radio',
      value: 8,
      typeName: 'jushu',
      items: [unit('8局', 8), unit('16局', 16)],
    },
    fengding: {
      index: 30,
      name: 'fengding',
      title: '封顶',
      type: 'radio',
      value: 16,
      typeName: 'fengding',
      items: [unit('8倍', 8), unit('16倍', 16), unit('不封顶', 0)],
    },
    wanfa: {
      index: 40,
      name: 'wanfa',
      title: '玩法',
      type: 'radio',
      value: 0,
      typeName: 'wanfa',
      items: [unit('任意胡', 0), unit('死卡', 1)],
    },
    guize: {
      index: 60,
      title: '规则',
      type: 'checkbox',
      value: [] as number[],
      typeName: 'play6',
      dependencies: {},
      mutex: {},
      items: [
        unit('红中满天飞', 1, 'hzmtf'),
        unit('宝中宝', 2, 'baozhongbao'),
        unit('搂宝', 3, 'loubao'),
        unit('刮大风', 4, 'guadafeng'),
        unit('报听出手炮', 5, 'btcsp'),
        unit('三七夹', 6, 'sanqijia'),
        unit('单吊夹', 7, 'dandiaojia'),
        unit('对碰夹', 8, 'duipengjia'),
        unit('多面听可夹', 9, 'dmtkj'),
      ],
    },
  },
};
