import { showErrorNotification } from "@/config/themes";
import { whileBusy } from "@/config/themes/overlay/whileBusy";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { signInProblem } from "./authWording";
import { readAnswer, unfinishedSignIn } from "./providerSignIn";

type Needs = Pick<Services, "client" | "login" | "unfinished">;

/** If the phone has ended the app while a provider's page was open, the answer of that page starts the app again. */
export const finishSignIn = ({ client, login, unfinished }: Needs, link: string): Promise<void> =>
  whileBusy(async () => {
    try {
      const { state, server } = read.object(await unfinished.left(unfinishedSignIn));
      // An answer is good for one try.
      await unfinished.done(unfinishedSignIn);
      if (client.getAccessToken()) return;
      if (typeof state !== "string" || server !== client.serverAddress)
        return showErrorNotification(S.tfwSignIn);
      const tokens = readAnswer(new URL(link), state);
      if (tokens) await login.signInWith(tokens);
    } catch (error) {
      showErrorNotification(signInProblem(error));
    }
  });
