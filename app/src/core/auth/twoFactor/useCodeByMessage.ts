import { useEffect, useState } from "react";
import { failureOf } from "@/utils/services/failure/failureOf";
import { factorProblem } from "../authWording";
import { useTask } from "../useTask";

/** Sends codes, one in each period, and counts down until the next may go. */
export const useCodeByMessage = (send: () => Promise<unknown>, period = 30) => {
  const [nextAt, setNextAt] = useState(0);
  const [now, setNow] = useState(() => performance.now());
  const [problem, setProblem] = useState<string>();
  const { busy, run } = useTask();
  const secondsLeft = Math.max(0, Math.ceil((nextAt - now) / 1000));
  const isWaiting = secondsLeft > 0;

  useEffect(() => {
    if (!isWaiting) return undefined;
    const timer = setInterval(() => setNow(performance.now()), 250);
    return () => clearInterval(timer);
  }, [isWaiting]);

  const wait = () => {
    setNow(performance.now());
    setNextAt(performance.now() + period * 1000);
  };

  return {
    busy,
    secondsLeft,
    problem,
    /** True when a code is on its way. */
    async send() {
      let isOnItsWay = false;
      await run(async () => {
        setProblem(undefined);
        try {
          await send();
          isOnItsWay = true;
        } catch (error) {
          // Too early: the last code still counts.
          isOnItsWay = failureOf(error).status === 429;
          if (!isOnItsWay) setProblem(factorProblem(error));
        }
        if (isOnItsWay) wait();
      });
      return isOnItsWay;
    },
  };
};
