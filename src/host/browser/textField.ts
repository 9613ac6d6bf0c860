import { assign } from '../../engine/assign';
import type { FieldBox, TextField } from '../../engine/ports';
import { FONT_FAMILY } from '../../engine/text/fontFamily';

/** A real input element, so phones open their keyboards and input methods work. */
export function browserTextField(): TextField {
  let input: HTMLInputElement | null = null;
  let end: (() => void) | null = null;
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
        outline: '0',
        background: 'transparent',
        colorScheme: 'light dark', // else a phone that darkens pages turns the text as light as what it stands on
        color: `#${color.toString(16).padStart(6, '0')}`,
      });
      place(field, box);
      end = () => {
        input = end = null;
        field.remove();
        onEnd();
      };
      field.oninput = () => onChange(field.value);
      field.onblur = () => end?.();
      field.onkeydown = (event) => {
        if (event.key === 'Enter' && !event.isComposing) field.blur();
      };
      document.body.append(field);
      field.focus();
      input = field;
      if (keys === 'numeric') field.select();
    },
    move: (box) => input && place(input, box),
    close: () => end?.(),
  };
}

function place(field: HTMLInputElement, { x, y, width, height, fontSize }: FieldBox): void {
  assign(field.style, {
    left: `${x}px`,
    top: `${y}px`,
    width: `${width}px`,
    height: `${height}px`,
    padding: `0 ${fontSize / 2}px`,
    font: `${fontSize}px ${FONT_FAMILY}`,
  });
}
