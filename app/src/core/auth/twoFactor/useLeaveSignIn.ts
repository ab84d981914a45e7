/*
 * Gives a page one way out, shared by its own back button and the back stack.
 */
import { useEffect, useEffectEvent } from "react";
import { ksConfirm } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { backStack } from "@/utils/backStack";

/** Leaves a sign-in that still lacks its second step: signs out, after a question. */
export const useLeaveSignIn = (): (() => void) => {
  const { login } = useServices();
  const leave = async () => {
    const sure = await ksConfirm({
      title: S.areYouSureYouWantToExit,
      message: S.twofactorAuthenticationIsRequired,
      confirmLabel: S.logout,
    });
    if (sure) await login.logout();
  };
  // An effect event calls the newest `leave`, so the effect below needs no dependencies and
  // registers its handler once, not at each render.
  const onBack = useEffectEvent(() => void leave());
  useEffect(() => backStack.onBack(() => onBack()), []);
  return () => void leave();
};
