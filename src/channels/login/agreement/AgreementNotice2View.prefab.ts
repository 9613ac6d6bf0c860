/*
 * Lays out the second notice as a single rich text, because the two document titles stand in
 * another colour within the sentence.
 */
import { comp, node, prefab } from '../../../engine/prefab';
import { richText } from '../../../engine/richText';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { AgreementNotice2View } from './AgreementNotice2View';
import { noticeWindow } from './noticeWindow';

/**
 * Gives the title its colour and the marks 《》.
 */
const document = (name: string) => `<color=#b2510e>《${name}》</c>`;
const text = `不同意查看${document('隐私政策')}和${document('服务协议')}会直接 退出游戏哦~是否现在查看？`;

export default prefab(
  'AgreementNotice2View',
  wholeScreen,
  [comp(AgreementNotice2View), fillScreen()],
  noticeWindow([
    node('text', { y: 20, color: ink.brown }, [
      richText({ text, fontSize: 30, lineHeight: 48, maxWidth: 660 }),
    ]),
  ]),
);
