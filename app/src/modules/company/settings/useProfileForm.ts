/*
 * Keeps only what was typed, field by field, and lays it over the loaded profile to tell what each
 * field shows, what has changed and whether it can be saved. Saving trims the changed fields,
 * sends those alone and puts the result into the held profile. Only then are the edits dropped.
 */
import { showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { useVisitState } from "@/core/navigation/useVisitState";
import { S } from "@/generated/S";
import { saveOver } from "@/widgets/form/saveOver";
import { useUnsavedGuard } from "@/widgets/form/useUnsavedGuard";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { companyWhy } from "../companyWhy";
import type { CompanyProfile, ProfileChanges, ProfileKey } from "./CompanyProfile";

/** The company's profile with what was typed over it. That outlives a reload, and a visit to another page. */
export const useProfileForm = () => {
  const { backend } = useServices();
  const read = () => CompanyApi.profile(backend);
  const profile = useLoad({ key: companyKeys.profile, load: read, once: true });
  const [edits, setEdits] = useVisitState<Partial<Record<ProfileKey, string | undefined>>>("edits", {});

  // Empty text stands in for a value that isn't loaded or isn't set, so that a field has a string
  // to show.
  const saved = (key: ProfileKey) => profile.data?.values[key] ?? "";
  // `??` and not `||`: a field that was emptied holds "" as its edit and must stay empty instead
  // of showing the saved text again.
  const valueOf = (key: ProfileKey) => edits[key] ?? saved(key);
  // What was typed back is no edit: it would undo a colleague's change after the next reload.
  const edit = (key: ProfileKey, text: string) =>
    setEdits((before) => ({ ...before, [key]: text === saved(key) ? undefined : text }));

  // An undefined entry is an edit that was taken back. Spaces around a text are no change either:
  // "Acme " over a saved "Acme" is left out.
  const changed = (Object.keys(edits) as ProfileKey[]).filter(
    (key) => edits[key] !== undefined && valueOf(key).trim() !== saved(key),
  );

  const canSave = profile.data?.canEdit === true && changed.length > 0;
  useUnsavedGuard(canSave, { onlyBack: true });

  const saving = useAction({
    async run(changes: ProfileChanges) {
      const before: Partial<CompanyProfile["values"]> = profile.data?.values ?? {};
      const saved = await saveOver({
        before,
        edited: { ...before, ...changes },
        read: async () => (await read()).values,
        // Only the changed fields go to the server, while the merged values are handed back for
        // display.
        write: async (merged) => {
          await CompanyApi.saveProfile(backend, changes);
          return merged;
        },
      });
      // Comes before the edits are cleared. The other way round, the fields would have only the
      // old values to fall back on.
      profile.showAtOnce((held) => ({ ...held, values: { ...held.values, ...saved } })).keep();
      setEdits({});
    },
    done: S.cdSaved,
    failed: (error) => companyWhy(error),
    reloads: [companyKeys.profile],
  });

  const save = () => {
    const changes: ProfileChanges = Object.fromEntries(changed.map((key) => [key, valueOf(key).trim()]));
    // `name` is undefined here unless it was changed, so the message appears only when somebody
    // has emptied it.
    if (changes.name === "") showSnack(S.cgNeedName);
    else if (changed.length > 0) void saving.run(changes);
  };

  return { profile, valueOf, edit, canSave, save, isSaving: saving.isBusy() };
};
