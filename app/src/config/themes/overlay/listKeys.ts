import type { KeyboardEvent } from "react";

/** Arrow keys, Home, End and first letters move through the entries of a menu, a list of options or a sheet of actions. */
export function moveInList(event: KeyboardEvent<HTMLElement>): void {
  const entries = [...event.currentTarget.querySelectorAll<HTMLElement>("[data-entry]:not(:disabled)")];
  const at = entries.indexOf(document.activeElement as HTMLElement);
  const next = (): HTMLElement | undefined => {
    if (event.key === "ArrowDown") return entries[(at + 1) % entries.length];
    if (event.key === "ArrowUp") return entries.at(Math.max(at, 0) - 1);
    if (event.key === "Home") return entries[0];
    if (event.key === "End") return entries.at(-1);
    if (event.key.length !== 1 || event.key === " " || event.ctrlKey || event.metaKey) return undefined;
    const letter = event.key.toLocaleLowerCase();
    return [...entries.slice(at + 1), ...entries].find((entry) =>
      entry.textContent.trim().toLocaleLowerCase().startsWith(letter),
    );
  };
  const entry = next();
  if (!entry) return;
  event.preventDefault();
  entry.focus();
}
