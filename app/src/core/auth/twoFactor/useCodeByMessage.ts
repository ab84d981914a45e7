import { useState } from "react";
import { failureOf, when } from "@/utils/services/failure/failureOf";
import { serverNow } from "@/utils/serverTime";
import { useNow } from "@/utils/useNow";
import { useForm } from "@/widgets/form/useForm";
import { factorProblem } from "../authWording";

/** Sends codes, one in each period, and counts down until the next may go. */
export const useCodeByMessage = (send: () => Promise<unknown>, period = 30) => {
  const [nextAt, setNextAt] = useState(0);
  const now = useNow("second");
  const { saving, problem, save } = useForm({
    about: ["code by message"],
    fleeting: true,
    blank: {},
    // Too early: the last code still counts.
    save: () => send().catch(when((error) => failureOf(error).status === 429, undefined)),
    failed: (error) => factorProblem(error),
  });

  return {
    busy: saving,
    secondsLeft: Math.min(period, Math.max(0, Math.ceil((nextAt - now) / 1000))),
    problem,
    /** True if a code was sent. */
    send: async () => {
      const isOnItsWay = (await save()) !== undefined;
      if (isOnItsWay) setNextAt(serverNow() + period * 1000);
      return isOnItsWay;
    },
  };
};
