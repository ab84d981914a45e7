import { useQueryClient } from "@tanstack/react-query";
import { useEffect } from "react";
import type { AppBinding } from "../design/AppBinding";
import type { AppLive } from "../live/AppLive";
import { isOn } from "../values/codec";
import { pastKey } from "./usePast";

/** The device's report follows its reply, and the server needs a moment to store it. */
const storedWithin = 1500;

/** What is switched while the page is open shows in its history at once. */
export const useReloadOnSwitching = (live: AppLive, bind: AppBinding | undefined) => {
  const queries = useQueryClient();
  useEffect(() => {
    const key = bind?.key;
    if (!bind || key === undefined) return undefined;
    const stateNow = () => {
      const reading = live.reading(key);
      return reading && isOn(bind, reading.value);
    };
    let last = stateNow();
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stop = live.listen(key, () => {
      const before = last;
      last = stateNow();
      if (before === undefined || before === last) return;
      clearTimeout(timer);
      timer = setTimeout(() => void queries.invalidateQueries({ queryKey: pastKey }), storedWithin);
    });
    return () => {
      stop();
      clearTimeout(timer);
    };
  }, [live, bind, queries]);
};
