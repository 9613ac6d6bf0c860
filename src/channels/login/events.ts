/** Posted with the {`account`, `password`} that sign in, for the fields of the login scene. */
export const SAVE_ACCOUNT = 'saveAccount';

export interface Account {
  account: string;
  password: string;
}
