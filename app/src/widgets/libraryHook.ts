import { useEffect, useState } from "react";

/**
 * A hook that gives a heavy module once it has come, and at once from then on. Not `lazy`: React holds back
 * what was suspended for up to 300 ms. A failed download goes to the nearest error boundary, and is tried anew.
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
