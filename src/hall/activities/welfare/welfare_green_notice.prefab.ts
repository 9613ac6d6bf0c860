/*
 * Shows the fixed text of the house rules on a panel under a picture title; GreenNoticeView adds
 * no behaviour to it.
 */
import { label } from '../../../engine/label';
import { comp, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { ink } from '../../../ui/ink';
import { GreenNoticeView } from './GreenNoticeView';

const size = { width: 1000, height: 600 };

/**
 * The text has five paragraphs' worth of room at most: 300 high with lines of 56 holds five lines,
 * and longer text shrinks.
 */
const notice =
  '亲爱的牌友：\n　　一间好牌室，要靠大家一起爱护。请文明用语，友好对局，适度游戏，注意休息。\n　　如发现作弊、辱骂、骗取财物等行为，请向在线客服举报，我们会尽快处理。谢谢你的支持！';

export default prefab(
  'welfare_green_notice',
  size,
  [comp(GreenNoticeView)],
  [
    node('panel', { width: 940, height: 480 }, [sprite('ui_panel.png', { type: 'sliced' })]),
    node('title', { y: 176 }, [sprite('welfare_notice_title.png')]),
    node('lbl_notice', { y: -34, width: 800, height: 300, color: ink.brown }, [
      label({ text: notice, fontSize: 31, lineHeight: 56, align: 'left', overflow: 'shrink' }),
    ]),
  ],
);
