import { useState } from "react";
import { KsTextField, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveOver } from "@/widgets/form/saveOver";
import { driversKey, fetchDrivers, saveDriver, type Driver, type Particulars } from "./DriverApi";

export const DriverSheet = ({ layer, driver }: { layer: LayerHandle; driver: Driver | undefined }) => {
  const { backend } = useServices();
  const [typed, setTyped] = useState<Particulars>(driver ?? { name: "", phone: "", license: "" });
  const field = (name: keyof Particulars) => ({
    autoComplete: "off",
    value: typed[name],
    onChange: (text: string) => setTyped({ ...typed, [name]: text }),
  });
  const save = () => {
    if (!driver) return saveDriver(backend, undefined, typed);
    const { id, ...before } = driver;
    return saveOver<Particulars, void>({
      before,
      edited: { ...before, ...typed },
      read: async () => (await fetchDrivers(backend)).find((one) => one.id === id),
      write: (merged) => saveDriver(backend, id, merged),
      saveAsNew: (edited) => saveDriver(backend, undefined, edited),
    });
  };
  return (
    <FormSheet
      layer={layer}
      title={driver ? S.drEdit : S.drNew}
      onSave={save}
      failure={() => S.vsSaveFailed}
      reloads={[driversKey]}
      adds={driver ? undefined : typed}
    >
      <KsTextField
        label={S.wtName}
        problem={typed.name.trim() ? undefined : S.aeNeedName}
        // oxlint-disable-next-line jsx-a11y/no-autofocus -- The sheet was opened to type.
        autoFocus
        autoCapitalize="words"
        {...field("name")}
      />
      <KsTextField label={S.drPhone} type="tel" {...field("phone")} />
      <KsTextField label={S.drLicence} autoCapitalize="characters" {...field("license")} />
    </FormSheet>
  );
};
