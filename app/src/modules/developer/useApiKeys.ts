/*
 * Loads the API keys and offers the two things that can be done with them, creating and revoking.
 * A new key's text passes from the server through a local variable into the dialog that shows it,
 * and never enters the list or the query's data. Both actions have the list loaded again, as the
 * server's reply isn't merged into it.
 */
import { ksConfirmLoss } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { promptText } from "@/widgets/form/promptText";
import { DeveloperApi, developerKeys, type ApiKey } from "./DeveloperApi";
import { devWhy } from "./developerWording";
import { showOnce } from "./ShowOnceDialog";

export const useApiKeys = () => {
  const { backend } = useServices();
  const list = useLoad({ key: developerKeys.apiKeys, load: () => DeveloperApi.keys(backend) });

  const create = async () => {
    // Filled by `onSave` while the prompt is open. If the prompt is cancelled or creation fails,
    // it stays empty and no dialog follows.
    let value = "";
    await promptText({
      title: S.devNewKey,
      label: S.wtName,
      field: { placeholder: S.devKeyHint, autoCapitalize: "sentences", counter: false },
      confirmLabel: S.igCreate,
      check: (name) => (name ? undefined : S.devNameKey),
      onSave: async (name) => (value = await DeveloperApi.createKey(backend, name)),
      failed: (error) => devWhy(error, S.devKeyFailed),
      // Where the answer is lost, the list shows a key that nobody has seen, and people can revoke it.
      reloads: [developerKeys.apiKeys],
    });
    if (value) await showOnce({ title: S.devKeyCreated, value, note: S.devCopyNow });
  };

  // The key stays busy until the list has been reloaded. Otherwise its card would offer to revoke
  // it again in the meantime, as `revokedAt` comes with the new list.
  const revoke = useAction({
    confirm: ({ name }: ApiKey) => ksConfirmLoss(S.devRevokeTitle, S.devRevokeMsg(name), S.devRevoke),
    run: ({ id }) => DeveloperApi.revokeKey(backend, id),
    failed: (error) => devWhy(error, S.devRevokeFailed),
    busyUntilReloaded: developerKeys.apiKeys,
  });

  return { list, create, revoke };
};
