import { host } from '../../host/host';

/** A parameter of the page's address, whatever the letter case of its name; null when it has none. */
export function queryUrlParam(name: string): string | null {
  const query = host.page.address.split('#')[0]!.split('?').slice(1).join('?');
  for (const pair of query.split('&')) {
    const [key, ...value] = pair.split('=');
    if (value.length > 0 && key!.toLowerCase() === name.toLowerCase()) return unescapeText(value.join('='));
  }
  return null;
}

/** An address with further parameters: `addQuery('https://a.b/?x=1', { name: '李' })`. */
export function addQuery(address: string, fields: Readonly<Record<string, string | number>>): string {
  const query = Object.entries(fields).map(([key, value]) => `${key}=${encodeURIComponent(value)}`);
  return `${address}${address.includes('?') ? '&' : '?'}${query.join('&')}`;
}

/** Links come with "%u4e2d" as well as with UTF-8, "%e4%b8%ad", or a single byte, "%e9". */
function unescapeText(text: string): string {
  return text.replace(/%u([0-9a-f]{4})|(?:%[0-9a-f]{2})+/gi, (escaped, unit) => {
    if (unit) return String.fromCharCode(Number.parseInt(unit, 16));
    try {
      return decodeURIComponent(escaped);
    } catch {
      return unescape(escaped);
    }
  });
}
