/*
 * Drives the sign-in switch and the one-off actions for a single user account. The one-off actions
 * are described as a `Step` each and share one `useAction`, so their busy state, confirmation and
 * wording of results are handled in one place. The switch has an action of its own, because it
 * shows the wish before the server has answered and sends its calls through the module-wide
 * `inTurn`. Both name the user lists for reloading, and the switch also names the query that it
 * reads from.
 */
import { createTurns, type User } from "@kestrin/client";
import { ksConfirmLoss, ksCopy } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { useLeave } from "@/widgets/page/useLeave";
import { showLink } from "@/widgets/showLink";
import { userKeys, UsersApi } from "../UsersApi";
import { canSignIn } from "../userWording";

interface Step {
  readonly run: () => Promise<unknown>;
  readonly confirm?: () => Promise<boolean>;
  readonly done?: string;
  readonly failed: string;
}

export type Account = ReturnType<typeof useAccount>;

/** People may turn it back before the first answer: the last wish has to arrive last. */
const inTurn = createTurns();

/** An administrator's actions on an account. They take effect at once, one at a time, without a save. */
export const useAccount = (id: string, user: User, onRemoved: () => void) => {
  const { client } = useServices();
  const users = client.getUserService();
  // Loaded separately, because the form's record stays as it was read.
  const signInKey = ["users", "signIn", id];
  const signIn = useLoad({
    key: signInKey,
    // If the user can't be found any more, the record that was passed in decides.
    load: async () => canSignIn((await UsersApi.get(client, id)) ?? user),
    forget: true,
  });
  const leave = useLeave("/customers");
  const action = useAction<Step>({
    run: (step) => step.run(),
    // A step without `confirm` counts as confirmed, so only `remove` asks first.
    confirm: async (step) => (await step.confirm?.()) ?? true,
    done: (_, step) => step.done,
    failed: (error, step) => whyNotDone(error, step.failed),
    reloads: [userKeys.lists],
  });
  const enabling = useAction({
    idOf: String,
    atOnce: (on: boolean) => signIn.showAtOnce(() => on),
    run: (on) => inTurn(() => users.setUserCredentialsEnabled(id, on)),
    done: (_, on) => (on ? S.uacLoginOn : S.uacLoginOff),
    failed: (error) => whyNotDone(error, S.uacLoginFailed),
    reloads: [userKeys.lists, signInKey],
  });
  const take = (step: Step) => void action.run(step);

  // Until the separate load has data, the switch follows the `user` that was passed in.
  return {
    isEnabled: signIn.data ?? canSignIn(user),
    isBusy: action.isBusy() || enabling.isBusy(),
    toggleLogin: (on: boolean) => void enabling.run(on),
    resendActivation: () =>
      take({
        run: () => users.sendActivationEmail(user.email),
        done: S.uacActivationSent(user.email),
        failed: S.uacActivationFailed,
      }),
    copyActivationLink: () =>
      take({
        async run() {
          const link = await users.getActivationLink(id);
          // If copying doesn't succeed, the link is shown instead, so that it can still be passed
          // on.
          if (!(await ksCopy(link, S.uacLinkCopied)))
            void showLink(link, { title: S.cpLinkTitle, message: S.cpSendLink });
        },
        failed: S.uacNoLink,
      }),
    remove: () =>
      take({
        confirm: () => ksConfirmLoss(S.uacDeleteTitle, S.uacDeleteMsg(user.email)),
        // The order matters: `onRemoved` runs before the page is left, and if the deletion fails,
        // neither happens.
        run: () => users.deleteUser(id).then(onRemoved).then(leave),
        done: S.uacDeleted,
        failed: S.mtpDeleteFailed,
      }),
  };
};
