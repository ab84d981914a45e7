import { useEffect, useState } from "react";
import { useLocation } from "react-router";
import { useServices } from "@/core/context/services";
import { keepNewest } from "@/utils/keepNewest";
import { perStay } from "@/utils/services/account/perStay";

// Browser history survives a sign-out, and would lead the next user to the same entries.
const keptFor = perStay(() => new Map<string, unknown>());
const most = 50;

/**
 * `useState` for settings on a page, such as its filters: they are still there when people return from a page that they
 * opened from it. Another visit starts afresh.
 */
export const useVisitState = <T>(name: string, initial: T) => {
  const kept = keptFor(useServices());
  const { key, pathname } = useLocation();
  const place = `${key} ${pathname} ${name}`;
  const [value, setValue] = useState(() => (kept.has(place) ? (kept.get(place) as T) : initial));
  useEffect(() => keepNewest(kept, place, value, most), [kept, place, value]);
  return [value, setValue] as const;
};
