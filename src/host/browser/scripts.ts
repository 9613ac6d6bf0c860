/** The files behind each prefab, written into the page by the build. */
export const scripts: Record<string, readonly string[]> = JSON.parse(
  document.getElementById('scripts')?.textContent ?? '{}',
);
