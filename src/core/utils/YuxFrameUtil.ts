import { ecb } from '@noble/ciphers/aes.js';
import { md5 as md5OfBytes } from '@noble/hashes/legacy.js';
import { bytesToHex, hexToBytes } from '@noble/hashes/utils.js';
import { isEqual, uniqWith } from 'es-toolkit';
import { settings } from '../settings';
import { Base64Decode, Base64Encode, base64OfBytes, bytesOfBase64 } from './StringUtil';
import { toUtf8Array, utf8Length, utf8Read, utf8Write } from './utf8';

const aes = (key: string) => ecb(toUtf8Array(key));
const textOf = (bytes: Uint8Array) => utf8Read(bytes, 0, bytes.length);

const regions: Readonly<Record<string, string>> = {
  广西壮族自治区: '广西',
  内蒙古自治区: '内蒙古',
  西藏藏族自治区: '西藏',
  宁夏回族自治区: '宁夏',
  新疆维吾尔自治区: '新疆',
};

/** Small operations on texts, numbers and bytes. @others */
export class YuxFrameUtil {
  static readonly URL_GET_HEAD_ICON = settings.headIconUrl;
  static readonly URL_GET_TMP_HEAD_ICON = settings.tmpHeadIconUrl;
  static utf8Length = utf8Length;
  static utf8Write = utf8Write;
  static toUtf8Array = toUtf8Array;
  static utf8Read = utf8Read;
  static base64Encode = Base64Encode;
  static base64Decode = Base64Decode;
  static byteArrayStringify2Base64 = base64OfBytes;
  /** The half of the second cipher's key that the server gives. */
  private static dynKey_ = '';

  /** AES-128 in ECB mode: text in, Base64 out. */
  static aes1282Encrypt_chat(text: string): string {
    return base64OfBytes(aes(settings.chatKey).encrypt(toUtf8Array(text)));
  }

  /** Base64 in, the plain bytes as hexadecimal text out. */
  static aes128eDecrypt_chat(text: string): string {
    return bytesToHex(aes(settings.chatKey).decrypt(bytesOfBase64(text)));
  }

  static dynKey(value: string): void {
    YuxFrameUtil.dynKey_ = value.slice(0, 8);
  }

  static getKey(): string {
    return settings.cipherKeyPrefix + YuxFrameUtil.dynKey_;
  }

  /** The same cipher with the key of `getKey`: text in, hexadecimal text out. */
  static aes128eEncrypt(text: string): string {
    return bytesToHex(aes(YuxFrameUtil.getKey()).encrypt(toUtf8Array(text)));
  }

  static aes128eDecrypt(hex: string): string {
    return textOf(aes(YuxFrameUtil.getKey()).decrypt(hexToBytes(hex)));
  }

  static md5(text: string): string {
    return bytesToHex(md5OfBytes(toUtf8Array(text)));
  }

  static base64Parse2ByteArray(text: string): number[] {
    return [...bytesOfBase64(text)];
  }

  /** 0 when it passes, else -1. */
  static checkRealName(name?: string | null): number {
    return name ? 0 : -1;
  }

  /** Whether region and birth date of an identity number are plausible: 0, else -1. */
  static checkCardId(card?: string | null): number {
    if (!card || (card.length !== 15 && card.length !== 18)) return -1;
    const isOutside = (from: number, to: number, least: number, most: number) => {
      const field = Number(card.slice(from, to));
      return field < least || field > most;
    };
    const isWrong =
      isOutside(0, 2, 11, 65) ||
      isOutside(6, 10, 1900, 2100) ||
      isOutside(10, 12, 0, 12) ||
      isOutside(12, 14, 0, 31);
    return isWrong ? -1 : 0;
  }

  /** "1.23万", cut and never rounded up. */
  static formatGoldAmount(amount: number): string {
    if (amount <= 1e4) return String(amount);
    if (amount <= 1e6) return `${shortNumber(amount)}万`;
    if (amount <= 1e8) return `${Math.trunc(amount * 0.0001)}万`;
    return amount > 1e8 ? `${shortNumber(amount * 0.0001)}亿` : '0';
  }

  static getHeadImg(userId: number): string {
    if (userId <= 1e5) return `${YuxFrameUtil.URL_GET_TMP_HEAD_ICON}${userId}_n.jpg`;
    const folders = [Math.trunc(userId / 1e4) % 1e4, Math.trunc(userId / 100) % 100, userId % 100];
    return `${YuxFrameUtil.URL_GET_HEAD_ICON}${folders.join('/')}/${userId}_160.jpg`;
  }

  static getVipTitle(value: number): string {
    return value > 0 ? `VIP${(value - 800) / 100}会员` : '';
  }

  /** "广东省广州市" is "广州", "广东省" is "广东". */
  static abbrLocation(name?: string | null): string {
    if (!name) return '未知';
    const province = name.indexOf('省');
    const city = name.indexOf('市');
    const short =
      city >= 0 ? name.slice(province + 1, city) : name.slice(0, province >= 0 ? province : undefined);
    return regions[name] ?? (short || '未知');
  }

  /** Without the last character. */
  static catString(text?: string | null): string | undefined {
    return text ? text.slice(0, -1) : undefined;
  }

  /** Without records that say the same as an earlier one. */
  static deleteObject<T extends object>(records: readonly T[]): T[] {
    return uniqWith(records, isEqual);
  }

  // @others, who may call these; here they have nothing to do
  static getRelativePath = (path: string) => path;
  static replaceUrl = (url: string) => url;
  static postWdidInfo(): void {}

  static getRandomString(length: number, alphabet = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789'): string {
    const pick = () => alphabet[Math.floor(Math.random() * alphabet.length)];
    return Array.from({ length }, pick).join('');
  }
}

/** In ten thousands, with as many decimals as the size leaves room for. */
function shortNumber(value: number): string {
  const whole = Math.trunc(value * 0.0001);
  const rest = value * 0.0001 - whole;
  const isBig = value >= 1e5;
  if (rest < 0.01 || (isBig && rest < 0.1)) return String(whole);
  if (isBig || (value * 0.001) % 1 < 0.1) return (Math.trunc(value * 0.001) * 0.1).toFixed(1);
  return (Math.trunc(value * 0.01) * 0.01).toFixed(2);
}

export { YuxFrameUtil as util };
