import { DiyOrgId } from '../defs/StorageKeyDef';
import { kept } from '../kept';

/** Whose link has brought the player last; 0 for nobody's. */
export const invitingOrg = kept(DiyOrgId, 0);

/** The number that a text begins with, or 0. */
export const wholeNumber = (text: string | null | undefined): number => Number.parseInt(text ?? '', 10) || 0;

/** Whose tournaments a link invites to; 0 for nobody's. A scene is a game, a match and the organisation: "ddz_123_45". */
export const orgOfLink = ({ scene, diy_org_id }: Record<string, string | undefined>): number =>
  wholeNumber(scene ? scene.split('_')[2] : diy_org_id);
