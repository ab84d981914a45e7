import { KsTextField, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { useForm } from "@/widgets/form/useForm";
import { driversKey, fetchDrivers, saveDriver, type Driver, type Particulars } from "./DriverApi";

const blank: Particulars = { name: "", phone: "", license: "" };

export const DriverSheet = ({ layer, driver }: { layer: LayerHandle; driver: Driver | undefined }) => {
  const { backend } = useServices();
  const list = () => fetchDrivers(backend);
  const create = (typed: Particulars) => saveDriver(backend, undefined, typed);
  const form = useForm<Particulars, void>({
    about: ["driver", driver?.id ?? "new"],
    failed: () => S.vsSaveFailed,
    reloads: [driversKey],
    ...(driver
      ? {
          known: driver,
          read: async () => (await list()).find(({ id }) => id === driver.id),
          write: (typed) => saveDriver(backend, driver.id, typed),
          saveAsNew: create,
        }
      : {
          blank,
          write: create,
          adds: { list, correct: ({ id }, typed) => saveDriver(backend, String(id), typed) },
        }),
  });
  const field = (name: keyof Particulars) => ({ autoComplete: "off", ...form.field(name) });
  return (
    <FormSheet layer={layer} form={form} title={driver ? S.drEdit : S.drNew}>
      <KsTextField
        label={S.wtName}
        problem={form.field("name").value.trim() ? undefined : S.aeNeedName}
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
