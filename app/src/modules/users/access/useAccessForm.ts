import type { User } from "@kestrin/client";
import { S } from "@/generated/S";
import { mergeAgain, mergeEdits } from "@/utils/mergeEdits";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import { applyAccessTier, detectAccessTier, editPerms, readPermsRaw } from "../PermissionMap";
import { userKeys, UsersApi } from "../UsersApi";
import { whyNotSaved } from "../userWording";

/** The plan that was chosen, if nothing was changed in it since. */
const chosenTier = ({ additionalInfo }: User) => {
  const map = readPermsRaw(additionalInfo);
  const tier = detectAccessTier(map);
  return tier?.key === map.tier ? tier : undefined;
};

/** A user's record. The form only changes the rights in it. */
export const useAccessForm = (id: string) =>
  useForm<User>({
    about: ["user", id],
    // A newly chosen plan also removes what a colleague has granted meanwhile.
    merge: mergeAgain((draft, now, before) => {
      const tier = chosenTier(draft);
      const isNew = tier && tier !== chosenTier(before);
      const given = isNew ? editPerms(now, (map) => applyAccessTier(map, tier)) : now;
      return mergeEdits(before, draft, given).value;
    }),
    ...saveOver({
      async read({ client }) {
        const user = await UsersApi.get(client, id);
        return user ? editPerms(user, (map) => map) : null;
      },
      write: (user, { client }) => client.getUserService().saveUser(user, false),
    }),
    done: (_, { email }) => S.uacUpdated(email),
    failed: whyNotSaved,
    reloads: [userKeys.lists],
  });
