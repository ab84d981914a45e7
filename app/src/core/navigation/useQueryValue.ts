import { useSearchParams } from "react-router";

/** A filter or a search that stands in the page's address, so that people find it again when they come back. */
export const useQueryValue = (name: string): readonly [string, (value: string) => void] => {
  const [query, setQuery] = useSearchParams();
  const value = query.get(name) ?? "";
  const change = (next: string) => {
    if (next === value) return;
    const changed = new URLSearchParams(query);
    if (next) changed.set(name, next);
    else changed.delete(name);
    setQuery(changed, { replace: true });
  };
  return [value, change];
};
