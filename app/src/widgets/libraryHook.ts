import { useEffect, useState } from "react";

/**
 * A hook that returns a large module once it is loaded, and at once from then on. Not `lazy`, because React delays
 * suspended views by up to 300 ms. A failed download goes to the nearest error boundary, and is then tried again.
 */
export function libraryHook<Module>(load: () => Promise<Module>): (wanted?: boolean) => Module | undefined {
  let loaded: Module | undefined;
  return function useLibrary(wanted = true) {
    const [library, setLibrary] = useState(loaded);
    useEffect(() => {
      if (!wanted || library) return;
      load().then(
        (module) => setLibrary((loaded = module)),
        (error: unknown) =>
          setLibrary(() => {
            throw error;
          }),
      );
    }, [wanted, library]);
    return library;
  };
}
