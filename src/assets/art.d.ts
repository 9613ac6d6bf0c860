/** What the bundles hold beside code and prefabs, written by the build from the pictures in `art/`. */
declare module 'virtual:art' {
  const art: Record<string, import('../engine/bundleIndex').BundleIndex>;
  export default art;
}

/** The files of the login and the lobby. */
declare module 'virtual:art/first' {
  const files: readonly string[];
  export default files;
}

/** The same for one bundle. */
declare module 'virtual:art/*' {
  const index: import('../engine/bundleIndex').BundleIndex;
  export default index;
}
