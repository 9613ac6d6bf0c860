import { Node } from './node';

/** The root of everything that is shown; its space is the world, from the window's lower left corner. */
export const scene = new Node('scene');
scene.anchorX = 0;
scene.anchorY = 0;
scene.activeInHierarchy = true;

/** As large as the window and in its middle, so that (0, 0) in it is the centre of the screen. */
export const canvas = new Node('Canvas');
scene.addChild(canvas);
