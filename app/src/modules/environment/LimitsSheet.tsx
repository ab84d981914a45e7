import { useState } from "react";
import { KsFieldRow, KsNumberField, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { limitedKeys, type EnvThresholds } from "./comfort";
import styles from "./environment.module.css";
import { captionOf } from "./quantities";

interface Props {
  layer: LayerHandle;
  thresholds: EnvThresholds;
  onSave: (thresholds: EnvThresholds) => Promise<unknown>;
}

export function LimitsSheet({ layer, thresholds, onSave }: Props) {
  const [bands, setBands] = useState(thresholds);
  const bound = (key: string, end: "min" | "max") => ({
    min: key === "temperature" ? undefined : 0,
    value: bands[key]?.[end],
    onChange: (value: number | undefined) => setBands({ ...bands, [key]: { ...bands[key], [end]: value } }),
  });
  return (
    <FormSheet
      layer={layer}
      title={S.evThresholds}
      subtitle={S.evLimitsBody}
      closes
      onSave={() => onSave(bands)}
      failure={() => S.evLimitsNotSaved}
    >
      {limitedKeys.map((key) => (
        <fieldset key={key} className={styles.band}>
          <legend>{captionOf(key)}</legend>
          <KsFieldRow>
            <KsNumberField label={S.evMin} {...bound(key, "min")} />
            <KsNumberField label={S.evMax} {...bound(key, "max")} />
          </KsFieldRow>
        </fieldset>
      ))}
    </FormSheet>
  );
}
