import { type NodeSpec, node } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { textButton } from '../../ui/textButton';

/** A button that plays a video first, and shows it by a film sign before its words. */
export function videoButton(
  name: string,
  place: { x: number; y: number; width: number; height: number },
  text: string,
): NodeSpec {
  const button = textButton(name, place, 'yellow', text);
  const [caption] = button.children;
  return {
    ...button,
    children: [
      node('film', { x: -text.length * 16 - 8, y: 3 }, [sprite('act_film.png')]),
      { ...caption!, fields: { ...caption!.fields, x: 26 } },
    ],
  };
}
