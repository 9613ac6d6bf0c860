/** The name under which a system posts a server message again for the views, its records being up to date. */
export function convertMsg2ViewMsg(name: string): string {
  return `convertMsg2ViewMsg${name}`;
}
