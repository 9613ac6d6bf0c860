import { FONT_FAMILY } from '../../engine/fontFamily';
import type { TextField } from '../../engine/ports';

/** A real input element, so phones open their keyboards and input methods work. */
export function browserTextField(): TextField {
  let end: (() => void) | null = null;
  return {
    open({ text, maxLength, masked, fontSize, color, box, onChange, onEnd }) {
      end?.();
      const input = document.createElement('input');
      input.type = masked ? 'password' : 'text';
      input.autocomplete = 'off';
      input.value = text;
      if (maxLength > 0) input.maxLength = maxLength;
      Object.assign(input.style, {
        position: 'fixed',
        left: `${box.x}px`,
        top: `${box.y}px`,
        width: `${box.width}px`,
        height: `${box.height}px`,
        boxSizing: 'border-box',
        padding: `0 ${fontSize / 2}px`,
        border: '0',
        outline: '0',
        background: 'transparent',
        color: `#${color.toString(16).padStart(6, '0')}`,
        font: `${fontSize}px ${FONT_FAMILY}`,
      });
      end = () => {
        end = null;
        input.remove();
        onEnd();
      };
      input.oninput = () => onChange(input.value);
      input.onblur = () => end?.();
      input.onkeydown = (event) => {
        if (event.key === 'Enter' && !event.isComposing) input.blur();
      };
      document.body.append(input);
      input.focus();
    },
    close: () => end?.(),
  };
}
