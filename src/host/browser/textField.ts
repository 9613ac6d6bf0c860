import { assign } from '../../engine/assign';
import type { FieldBox, TextField } from '../../engine/ports';
import { FONT_FAMILY } from '../../engine/text/fontFamily';

/** Pixels. Where the page is too small for them, as above a phone's keyboard, the field grows beyond its box. */
const SMALLEST_LETTERS = 12;
/** Of the letters' size: no more, or it would cover the next box. */
const LOWEST = 1.3;

/** A real input element, so phones open their keyboards and input methods work. */
export function browserTextField(): TextField {
  let input: HTMLInputElement | null = null;
  let end: (() => void) | null = null;
  let ink = '';
  return {
    open({ text, masked, keys, color, box, onChange, onEnd }) {
      end?.();
      const field = document.createElement('input');
      field.type = masked ? 'password' : 'text';
      field.inputMode = keys;
      field.autocomplete = 'off';
      field.autocapitalize = 'off';
      field.spellcheck = false;
      field.setAttribute('autocorrect', 'off'); // Safari's own
      field.value = text;
      assign(field.style, {
        position: 'fixed',
        boxSizing: 'border-box',
        border: '0',
        borderRadius: '4px',
        outline: '0',
        colorScheme: 'light dark', // else a phone that darkens pages turns the text as light as what it stands on
      });
      ink = `#${color.toString(16).padStart(6, '0')}`;
      place(field, box, ink);
      // On the canvas no touch takes the focus away. A second finger may have to wait until its touch counts.
      const leave = ({ target, isPrimary }: PointerEvent) => isPrimary && target !== field && end?.();
      addEventListener('pointerdown', leave);
      end = () => {
        removeEventListener('pointerdown', leave);
        input = end = null;
        field.remove();
        onEnd();
      };
      field.oninput = () => onChange(field.value);
      // A password manager's list takes the focus, and then writes into the field. So does another window, for a while.
      const endIfLeft = () => input === field && document.activeElement === document.body && end?.();
      field.onblur = () => setTimeout(endIfLeft);
      field.onkeydown = (event) => {
        if (event.key === 'Enter' && !event.isComposing) end?.();
      };
      document.body.append(field);
      field.focus();
      input = field;
      if (keys === 'numeric') field.select();
    },
    move: (box) => input && place(input, box, ink),
    close: () => end?.(),
  };
}

function place(field: HTMLInputElement, box: FieldBox, ink: string): void {
  const growth = Math.max(1, SMALLEST_LETTERS / box.fontSize);
  const [width, fontSize] = [box.width * growth, box.fontSize * growth];
  const height = Math.max(box.height, fontSize * LOWEST);
  const isGrown = growth > 1; // what stands around it mustn't shine through: it looks as browsers draw theirs
  assign(field.style, {
    left: `${box.x - (width - box.width) / 2}px`,
    top: `${box.y - (height - box.height) / 2}px`,
    width: `${width}px`,
    height: `${height}px`,
    padding: `0 ${fontSize / 2}px`,
    font: `${fontSize}px ${FONT_FAMILY}`,
    background: isGrown ? '' : 'transparent',
    color: isGrown ? '' : ink,
  });
}
