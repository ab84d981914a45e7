import { useState } from "react";

/**
 * Which buttons have a place, where some come and go: those that `isOpen`, and those that were since the view came.
 * A KsButton that is `gone` holds the place of such a one, so that no other comes to lie under the finger.
 */
export const useButtonPlaces = <Key>(all: readonly Key[], isOpen: (key: Key) => boolean): readonly Key[] => {
  const [kept, setKept] = useState<readonly Key[]>([]);
  const places = all.filter((key) => kept.includes(key) || isOpen(key));
  if (places.length > kept.length) setKept(places);
  return places;
};
