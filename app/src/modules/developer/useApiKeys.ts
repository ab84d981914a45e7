import { ksConfirm } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { promptText } from "@/widgets/form/promptText";
import { DeveloperApi, developerKeys, idOf, type ApiKey } from "./DeveloperApi";
import { devWhy } from "./developerWording";
import { showOnce } from "./ShowOnceDialog";

export const useApiKeys = () => {
  const { backend } = useServices();
  const list = useLoad({ key: developerKeys.apiKeys, load: () => DeveloperApi.keys(backend) });

  const create = async () => {
    let value = "";
    await promptText({
      title: S.devNewKey,
      label: S.wtName,
      field: { placeholder: S.devKeyHint, autoCapitalize: "sentences", counter: false },
      confirmLabel: S.igCreate,
      check: (name) => (name ? undefined : S.devNameKey),
      async onSave(name) {
        value = await DeveloperApi.createKey(backend, name);
      },
      reloads: [developerKeys.apiKeys],
      adds: (name) => ({ name }),
      // Nobody has seen it, nor ever will.
      async answerFor(key) {
        await DeveloperApi.revokeKey(backend, idOf(key));
        return undefined;
      },
      failure: (error) => devWhy(error, S.devKeyFailed),
    });
    if (value) await showOnce({ title: S.devKeyCreated, value, note: S.devCopyNow });
  };

  const revoke = useAction({
    idOf: ({ id }: ApiKey) => id,
    confirm: ({ name }) =>
      ksConfirm({
        title: S.devRevokeTitle,
        message: S.devRevokeMsg(name),
        confirmLabel: S.devRevoke,
        danger: true,
      }),
    run: ({ id }) => DeveloperApi.revokeKey(backend, id),
    failed: (error) => devWhy(error, S.devRevokeFailed),
    reloads: [developerKeys.apiKeys],
    busyUntilReloaded: developerKeys.apiKeys,
  });

  return { list, create, revoke };
};
