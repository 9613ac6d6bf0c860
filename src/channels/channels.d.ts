/** The channels that this build is for, written by `tools/channelsPlugin.ts`. */
declare module 'virtual:channels' {
  const channels: readonly import('./builtChannels').BuiltChannel[];
  export default channels;
}

/** What they run on. */
declare module 'virtual:host' {
  export const host: import('../host/host').Host;
}
