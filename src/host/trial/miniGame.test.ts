/*
 * Loads the page's platform over a stubbed document and plays a shared card through it, from the
 * box's button to the next sign-in.
 */
import { expect, it, vi } from 'vitest';
import type { WeChat } from '../native/weChat';

/** Of the boxes that the page shows over the game. */
const elements: { textContent: string; onclick?: () => void }[] = [];
const createElement = () => {
  const element = {
    textContent: '',
    style: {},
    append() {},
    appendChild: <T>(child: T) => child,
    remove() {},
  };
  elements.push(element);
  return element;
};
/**
 * Takes the newest element with that text, and throws where there is none.
 */
const press = (text: string) => elements.findLast(({ textContent }) => textContent === text)!.onclick!();

// Both stubs must stand before the import, which reads the address and adds the menu button as it
// loads; a static import would run ahead of them.
vi.stubGlobal('location', { search: '?account=bob' });
vi.stubGlobal('document', { createElement, body: createElement(), addEventListener: () => {} });
await import('./miniGame');
const { wx } = globalThis as unknown as { wx: WeChat };

it('whoever opens a card stays who he is', async () => {
  const signIn = () => new Promise((success) => wx.login({ success }));
  const comeBack = vi.fn();
  wx.onShow(comeBack);
  wx.shareAppMessage({ title: '来一局', query: 'gameid=7&tableid=123456' });
  press('打开卡片');
  expect(wx.getEnterOptionsSync?.()?.query).toEqual({ gameid: '7', tableid: '123456' });
  expect(comeBack).toHaveBeenCalledWith(wx.getEnterOptionsSync?.());
  expect(await signIn()).toEqual({ code: 'bob' });
});
