/*
 * Builds the panels of the tabs, a picture with a text beside it, as prefabs whose root bears the
 * given name, by which the browser test finds them.
 */
import { label } from '../../../src/engine/label';
import { comp, node, prefab } from '../../../src/engine/prefab';
import { component } from '../../../src/engine/registry';
import { sprite } from '../../../src/engine/sprite';
import { BaseView } from '../../../src/ui/BaseView';

/**
 * Adds nothing to BaseView but a registered name.
 */
@component('TestPanel')
class TestPanel extends BaseView {}

/** What a tab shows. */
export const panel = (name: string, picture: string, text: string) =>
  prefab(
    name,
    {},
    [comp(TestPanel)],
    [
      node('picture', { x: -92, width: 70, height: 70 }, [sprite(picture)]),
      node('text', { x: 40, width: 170, height: 80, color: 0x5e3a22 }, [
        label({ text, fontSize: 22, overflow: 'shrink' }),
      ]),
    ],
  );
