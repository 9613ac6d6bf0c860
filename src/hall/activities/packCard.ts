import { label } from '../../engine/label';
import { type NodeFields, type NodeSpec, node } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { ink } from '../../ui/ink';

interface Pack {
  /** `pack_low_1.png` is 302 high, `pack_high_1.png` 396; the number says how rich it looks. */
  picture: string;
  name: string;
  gold: string;
  /** Room for more words below the coins. */
  foot?: number;
}

/** A pack of coins that is sold: its name, and how many coins it holds in "lbl_gold". */
export const packCard = (
  name: string,
  fields: NodeFields & { height: number },
  pack: Pack,
  children: readonly NodeSpec[] = [],
): NodeSpec =>
  node(
    name,
    { width: 264, ...fields },
    [sprite(pack.picture)],
    [
      node('name', { y: fields.height / 2 - 35, color: ink.glow }, [
        label({ text: pack.name, fontSize: 30, bold: true }),
      ]),
      node(
        'lbl_gold',
        { y: 26 + (pack.foot ?? 0) - fields.height / 2, anchorY: 0, width: 240, height: 60, color: 0x8a2414 },
        [
          label({
            text: pack.gold,
            fontSize: 32,
            bold: true,
            wrap: false,
            verticalAlign: 'bottom',
            overflow: 'shrink',
            outline: { color: 0xfff6dc, width: 6 },
          }),
        ],
      ),
      ...children,
    ],
  );
