/** Posted with the {`account`, `password`} that sign in, for the fields of the login scene. */
export const SAVE_ACCOUNT = 'saveAccount';

/** Nobody is known on this device, and it may not sign in as a guest: the player has to give an account. */
export const ACCOUNT_WANTED = 'accountWanted';

/** The player has agreed to the privacy policy and the service agreement. */
export const AGREE_ALL = 'Login_Event_AgreeAll';
