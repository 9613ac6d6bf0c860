import { createCipheriv } from 'node:crypto';
import { expect, test } from 'vitest';
import { YuxFrameUtil } from './YuxFrameUtil';

const aes = (key: string, text: string) => {
  const cipher = createCipheriv('aes-128-ecb', key, null);
  return Buffer.concat([cipher.update(text, 'utf8'), cipher.final()]);
};

test('the ciphers are those that other programs know', () => {
  const text = '出牌 ♠A, longer than one block';
  const chat = YuxFrameUtil.aes1282Encrypt_chat(text);
  expect(chat).toBe(aes('F7C2A95D-1E8B3D4', text).toString('base64'));
  expect(YuxFrameUtil.aes128eDecrypt_chat(chat)).toBe(Buffer.from(text).toString('hex'));

  YuxFrameUtil.dynKey('12345678 and more');
  const secret = YuxFrameUtil.aes128eEncrypt(text);
  expect(secret).toBe(aes(YuxFrameUtil.getKey(), text).toString('hex'));
  expect(YuxFrameUtil.aes128eDecrypt(secret)).toBe(text);
  expect(YuxFrameUtil.md5('abc')).toBe('900150983cd24fb0d6963f7d28e17f72');
});

test.each([
  { card: '440106199001011234', answer: 0 },
  { card: '100106199001011234', answer: -1 },
  { card: '440106189901011234', answer: -1 },
  { card: '440106199013011234', answer: -1 },
  { card: '440106199001321234', answer: -1 },
  { card: '44010619900101', answer: -1 },
  { card: null, answer: -1 },
])('the identity number $card: $answer', ({ card, answer }) => {
  expect(YuxFrameUtil.checkCardId(card)).toBe(answer);
});

test.each([
  { name: '广东省广州市', short: '广州' },
  { name: '北京市', short: '北京' },
  { name: '广东省', short: '广东' },
  { name: '内蒙古自治区', short: '内蒙古' },
  { name: '香港', short: '香港' },
  { name: '市', short: '未知' },
  { name: '', short: '未知' },
])('$name is $short for short', ({ name, short }) => {
  expect(YuxFrameUtil.abbrLocation(name)).toBe(short);
});

test('head pictures lie in folders by user id, from the first lasting one on', () => {
  expect(YuxFrameUtil.getHeadImg(100_000)).toBe('100000_n.jpg');
  expect(YuxFrameUtil.getHeadImg(100_001)).toBe('10/0/1/100001_160.jpg');
  expect(YuxFrameUtil.getHeadImg(10_470_157)).toBe('1047/1/57/10470157_160.jpg');
});

test('records that say the same count once, whatever the order of their fields', () => {
  const records = [{ a: 1, b: [2] }, { b: [2], a: 1 }, { a: 1 }];
  expect(YuxFrameUtil.deleteObject(records)).toEqual([{ a: 1, b: [2] }, { a: 1 }]);
});
