/*
 * The form for adding or changing a driver, opened as a sheet. Whether a driver was passed decides
 * between the two: it sets the title, the starting values and whether saveDriver posts or puts.
 * After a save the list under driversKey is updated and loaded again, so the page behind the sheet
 * shows the change.
 */
import { useQueryClient } from "@tanstack/react-query";
import { KsTextField, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { showSaved } from "@/core/data/showSaved";
import { S } from "@/generated/S";
import { entryOf } from "@/widgets/form/entryOf";
import { FormSheet } from "@/widgets/form/FormSheet";
import { useForm } from "@/widgets/form/useForm";
import { driversKey, fetchDrivers, readDriver, saveDriver, type Driver, type Particulars } from "./DriverApi";

const blank: Particulars = { name: "", phone: "", license: "" };

export const DriverSheet = ({ layer, driver }: { layer: LayerHandle; driver: Driver | undefined }) => {
  const { backend } = useServices();
  const queries = useQueryClient();
  // The key in about separates the drafts: a new driver uses "new", an existing one its id.
  const form = useForm<Particulars, void>({
    about: ["driver", driver?.id ?? "new"],
    failed: () => S.vsSaveFailed,
    reloads: [driversKey],
    known: driver ?? blank,
    ...entryOf({
      id: driver?.id,
      list: () => fetchDrivers(backend),
      // A listed driver has the typed fields among its own, so it serves as a draft without
      // conversion.
      draftOf: (listed) => listed,
      async save(id, typed: Particulars) {
        // Awaited before showSaved, so a failed request never shows the driver as saved.
        const reply = await saveDriver(backend, id, typed);
        // A change keeps the known id, while a new driver has to take it from the reply. The last
        // argument builds a complete driver for the list: blank defaults with scores of 100,
        // overlaid with what was typed.
        showSaved(queries, driversKey, id ? { id } : reply, { ...readDriver({}), ...typed });
      },
    }),
  });
  // Shared by the inputs. The setting for autoComplete comes first, so form.field could still
  // override it.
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
      <KsTextField label={S.drLicence} exact autoCapitalize="characters" {...field("license")} />
    </FormSheet>
  );
};
