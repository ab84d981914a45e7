import { S } from "@/generated/S";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { isGone } from "@/utils/services/failure/failureOf";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { promptText } from "@/widgets/form/promptText";
import { HomesApi } from "./HomesApi";

/** Asks for an invite code until one is accepted or people cancel. True if they joined. */
export const joinHome = async (backend: KestrinBackend): Promise<boolean> => {
  let name: string | undefined;
  const homes = () => HomesApi.shared(backend).catch(() => undefined);
  let before: Awaited<ReturnType<typeof homes>>;
  /** A code works once: if the answer to the first try was lost, a second try is told that the code is wrong. */
  const joinedBefore = async () => {
    const known = before?.map(({ memberId, id }) => memberId ?? id);
    return known && (await homes())?.find(({ memberId, id }) => !known.includes(memberId ?? id));
  };
  const join = async (typed: string) => {
    before ??= await homes();
    try {
      name = await HomesApi.accept(backend, typed);
    } catch (error) {
      const joined = isGone(error) && (await joinedBefore());
      if (!joined) throw error;
      name = joined.name;
    }
  };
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
    onSave: join,
    failed: (error) => whyNotDone(error, S.hmJoinFailed, { gone: S.hmBadCode }),
    done: () => S.hmJoined(name ?? S.hmAHome),
  });
  return code !== undefined;
};
