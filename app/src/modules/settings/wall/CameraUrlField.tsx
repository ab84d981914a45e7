/*
 * Edits a single address in the app's storage, with a form and a save button of its own. `Loaded`
 * shows the field from the stored value, and saving writes the trimmed text back or removes the
 * entry.
 */
import { KsButton, KsForm, KsFormProblem, KsGroup, KsTextField } from "@/config/themes";
import { S } from "@/generated/S";
import { wallCameraKey } from "@/utils/services/kiosk/wallCamera";
import { webAddress } from "@/utils/webAddress";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import { Loaded } from "@/widgets/page/Loaded";
import styles from "../settings.module.css";

export function CameraUrlField() {
  const form = useForm({
    about: ["wallCamera"],
    ...saveOver({
      // A missing entry becomes empty text, which the field can hold.
      read: async ({ storage }) => ({ address: (await storage.getItem(wallCameraKey)) ?? "" }),
      write({ address }, { storage }) {
        const text = address.trim();
        // Blank text deletes the entry instead of storing it, so "no address" has one form in
        // storage. "  " is trimmed to nothing, the key goes, and the next read gives empty text
        // again.
        return text ? storage.setItem(wallCameraKey, text) : storage.deleteItem(wallCameraKey);
      },
    }),
    done: S.wdCameraSaved,
    failed: S.kpNotKept,
  });
  // A blank field shows no problem, because saving it is how the address is removed. Other text
  // has to pass `webAddress`.
  return (
    <KsGroup title={S.wdCamera}>
      <Loaded small load={form.load} skeleton={null}>
        {({ address }) => (
          <div className={styles.fields}>
            <KsForm onSubmit={() => void form.save()}>
              <KsTextField
                type="url"
                label={S.desImageAddress}
                autoComplete="off"
                helper={S.wdCameraBody}
                problem={!address.trim() || webAddress(address) ? undefined : S.dvwUrlHttp}
                {...form.field("address")}
              />
              <KsFormProblem text={form.problem} />
              <KsButton type="submit" look="tinted" className={styles.end} busy={form.saving}>
                {S.wtSave}
              </KsButton>
            </KsForm>
          </div>
        )}
      </Loaded>
    </KsGroup>
  );
}
