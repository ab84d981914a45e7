import { useState } from "react";

/**
 * Which buttons keep a place while some appear and disappear: those that are `isOpen`, and those that were since the
 * view was opened. A KsButton that is `gone` fills the place of a former one, so that no other moves under the finger.
 */
export const useButtonPlaces = <Key>(all: readonly Key[], isOpen: (key: Key) => boolean): readonly Key[] => {
  const [kept, setKept] = useState<readonly Key[]>([]);
  const places = all.filter((key) => kept.includes(key) || isOpen(key));
  if (places.length > kept.length) setKept(places);
  return places;
};
