import { ribbon } from '../ribbon';

const loss = { cloth: '#46587c', fill: '#e8eef8', outline: '#1c2740', isFestive: false };

/** How a hand went for a team, by file name. */
export const results = {
  'shuangshang/shuangShang': ribbon('双上', 'animation'),
  'danshang/danShang': ribbon('单上', 'animation'),
  'success/shengLi': ribbon('胜利', 'animation'),
  'shuangxia/shuangXia': ribbon('双下', 'animation', loss),
  'danxia/danXia': ribbon('单下', 'animation', loss),
  'fail/shiBai': ribbon('失败', 'animation', loss),
  // Whether a team got past the ace, the last level.
  'fanshanSuccess/fanshanchenggong': ribbon('翻山成功', 'animation', { size: 108 }),
  'fansahnFail/fanshanshibai': ribbon('翻山失败', 'animation', { ...loss, size: 108 }),
};
