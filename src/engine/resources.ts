/** Where the asset of a resource name lies. */
export interface ResourcePlace {
  bundle: string;
  /** In the bundle, without extension. */
  path: string;
  /** The name is a picture inside the atlas at that path. */
  isInAtlas: boolean;
}

/** Prefabs name their pictures as the program does; only the program's resource map knows where they lie. */
export const resources = {
  locate: (_name: string): ResourcePlace | null => null,
};
