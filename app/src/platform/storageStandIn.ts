const untilClosed = (): Pick<Storage, "getItem" | "setItem" | "removeItem"> => {
  const items = new Map<string, string>();
  return {
    getItem: (key) => items.get(key) ?? null,
    setItem: (key, value) => void items.set(key, value),
    removeItem: (key) => void items.delete(key),
  };
};

/** A browser that may not store anything throws at every access. This replacement lasts until the page closes. */
export const standInForStorage = (): void => {
  for (const name of ["localStorage", "sessionStorage"] as const)
    try {
      window[name].getItem("");
    } catch {
      Object.defineProperty(window, name, { value: untilClosed() });
    }
};
