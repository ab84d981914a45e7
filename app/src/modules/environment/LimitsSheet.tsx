/*
 * Edits the lowest and highest accepted value of each limited quantity in a sheet. The form from
 * `useLimitsForm` holds the bands: the fields read from them and write each edit back with
 * `form.change`, while `FormSheet` gets the same form. Saving goes through the `apply` that the
 * page passes in.
 */
import { KsFieldRow, KsNumberField, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { Loaded } from "@/widgets/page/Loaded";
import { limitedKeys } from "./comfort";
import styles from "./environment.module.css";
import { captionOf } from "./quantities";
import { useLimitsForm, type Apply } from "./useEnvSettings";

export function LimitsSheet({ layer, apply }: { layer: LayerHandle; apply: Apply }) {
  const form = useLimitsForm(apply);
  return (
    <FormSheet layer={layer} form={form} title={S.evThresholds} subtitle={S.evLimitsBody} closes>
      <Loaded small load={form.load}>
        {(bands) =>
          limitedKeys.map((key) => {
            // Builds the props that both fields of a band share, for one end of it. Only
            // temperature may go below 0.
            const bound = (end: "min" | "max") => ({
              min: key === "temperature" ? undefined : 0,
              value: bands[key]?.[end],
              // Works from the form's current bands, not from those drawn, so quick edits don't
              // undo each other. The other end and the other quantities are copied over, and a
              // quantity without a band yet starts from an empty one. An emptied field stores
              // undefined for its end.
              onChange: (value: number | undefined) =>
                form.change((now) => ({ ...now, [key]: { ...now[key], [end]: value } })),
            });
            return (
              <fieldset key={key} className={styles.band}>
                <legend>{captionOf(key)}</legend>
                <KsFieldRow>
                  <KsNumberField label={S.evMin} {...bound("min")} />
                  <KsNumberField label={S.evMax} {...bound("max")} />
                </KsFieldRow>
              </fieldset>
            );
          })
        }
      </Loaded>
    </FormSheet>
  );
}
