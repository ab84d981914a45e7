import { useEffect, useState } from "react";
import { failureOf, when } from "@/utils/services/failure/failureOf";
import { useForm } from "@/widgets/form/useForm";
import { factorProblem } from "../authWording";

/** Sends codes, one in each period, and counts down until the next may go. */
export const useCodeByMessage = (send: () => Promise<unknown>, period = 30) => {
  const [nextAt, setNextAt] = useState(0);
  const [now, setNow] = useState(() => performance.now());
  const { saving, problem, save } = useForm({
    about: ["secret", "code by message"],
    blank: {},
    // Too early: the last code still counts.
    write: () => send().catch(when((error) => failureOf(error).status === 429, undefined)),
    failed: (error) => factorProblem(error),
  });
  const secondsLeft = Math.max(0, Math.ceil((nextAt - now) / 1000));
  const isWaiting = secondsLeft > 0;

  useEffect(() => {
    if (!isWaiting) return undefined;
    const timer = setInterval(() => setNow(performance.now()), 250);
    return () => clearInterval(timer);
  }, [isWaiting]);

  return {
    busy: saving,
    secondsLeft,
    problem,
    /** True when a code is on its way. */
    async send() {
      const isOnItsWay = (await save()) !== undefined;
      if (isOnItsWay) {
        setNow(performance.now());
        setNextAt(performance.now() + period * 1000);
      }
      return isOnItsWay;
    },
  };
};
