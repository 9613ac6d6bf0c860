/*
 * Builds the window that lists each VIP level with the payment and the points it takes.
 */
import { VipDef } from '../../core/defs/VipDef';
import { levelTableWindow } from './levelTableWindow';

export default levelTableWindow('vipDescDetailView', {
  title: 'vip_levels_title.png',
  balance: 'vip',
  heads: ['VIP等级', '充值额度/元', '经验值'],
  rows: VipDef.VIP_LEVEL_MAP.map(({ level, amount, exp }) => [`VIP${level}`, String(amount), String(exp)]),
});
