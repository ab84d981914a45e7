import { useState } from "react";
import { KsTextField, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { driversKey, saveDriver, type Driver, type Particulars } from "./DriverApi";

export const DriverSheet = ({ layer, driver }: { layer: LayerHandle; driver: Driver | undefined }) => {
  const { backend } = useServices();
  const [typed, setTyped] = useState<Particulars>(driver ?? { name: "", phone: "", license: "" });
  const field = (name: keyof Particulars) => ({
    autoComplete: "off",
    value: typed[name],
    onChange: (text: string) => setTyped({ ...typed, [name]: text }),
  });
  return (
    <FormSheet
      layer={layer}
      title={driver ? S.drEdit : S.drNew}
      check={() => (typed.name.trim() ? undefined : S.aeNeedName)}
      onSave={() => saveDriver(backend, driver?.id, typed)}
      failure={() => S.vsSaveFailed}
      reloads={[driversKey]}
    >
      {/* oxlint-disable-next-line jsx-a11y/no-autofocus -- The sheet was opened to type. */}
      <KsTextField label={S.wtName} autoFocus autoCapitalize="words" {...field("name")} />
      <KsTextField label={S.drPhone} type="tel" {...field("phone")} />
      <KsTextField label={S.drLicence} autoCapitalize="characters" {...field("license")} />
    </FormSheet>
  );
};
