/** The maker's own Android app. */
export interface OfficialShell {
  getPackageName(): string;
  isOfficialChannel(): boolean;
}
