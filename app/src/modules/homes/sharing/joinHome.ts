import { showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { promptText } from "@/widgets/form/promptText";
import { HomesApi } from "./HomesApi";

/** Asks for an invite code until one is right or people give up. True when they joined. */
export const joinHome = async (backend: KestrinBackend): Promise<boolean> => {
  let name: string | undefined;
  const code = await promptText({
    title: S.hmJoinTitle,
    label: S.hmCode,
    confirmLabel: S.hmJoin,
    check: (typed) => (typed ? undefined : S.hmEnterCode),
    field: {
      counter: false,
      autoCapitalize: "characters",
      spellCheck: false,
      style: {
        fontFamily: "var(--ks-family-code)",
        letterSpacing: 4,
        textAlign: "center",
        textTransform: "uppercase",
      },
    },
    onSave: async (typed) => (name = await HomesApi.accept(backend, typed)),
    failure: (error) => whyNotDone(error, S.hmJoinFailed, { gone: S.hmBadCode }),
  });
  if (code !== undefined) showSnack(S.hmJoined(name ?? S.hmAHome));
  return code !== undefined;
};
