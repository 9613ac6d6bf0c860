export type ViewMsg<Name extends string> = `convertMsg2ViewMsg${Name}`;

/** The name under which a system posts a server message again for the views, its records being up to date. */
export function convertMsg2ViewMsg<Name extends string>(name: Name): ViewMsg<Name> {
  return `convertMsg2ViewMsg${name}`;
}
