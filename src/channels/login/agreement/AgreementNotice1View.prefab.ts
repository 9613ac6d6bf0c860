/*
 * Lays out the window that asks for consent: a paragraph, and below it two links side by side that
 * open the documents. The frame and the answer buttons come from noticeWindow.
 */
import { label } from '../../../engine/label';
import { comp, node, prefab } from '../../../engine/prefab';
import { button } from '../../../engine/widgets/Button';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { messageText } from '../../../ui/messageText';
import { AgreementNotice1View } from './AgreementNotice1View';
import { noticeWindow } from './noticeWindow';

const text =
  '在您使用我们的服务前，请您务必审慎阅读、充分理解隐私政策和服务协议的各条款，如您拒绝，将无法进入游戏，点击查看：';

/**
 * The name matters: AgreementNotice1View finds the button by it, under content.
 */
const link = (name: string, x: number, text: string) =>
  node(
    name,
    { x, y: -68, width: 200, height: 64 },
    [button()],
    [node('text', { color: ink.rust }, [label({ text, fontSize: 28, bold: true })])],
  );

export default prefab(
  'AgreementNotice1View',
  wholeScreen,
  [comp(AgreementNotice1View), fillScreen()],
  noticeWindow([
    messageText('text', { y: 48, width: 700, height: 150 }, text),
    link('btnYszc', -130, '《隐私政策》'),
    link('btnFwxy', 130, '《服务协议》'),
  ]),
);
