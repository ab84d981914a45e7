/*
 * Opens a form for a new work order and posts what was entered. `useForm` holds the draft,
 * `saveNew` gets the call that creates the order and a list of the open ones, and `maintenanceKey`
 * has the pages' data reloaded afterwards.
 */
import { KsChipField, KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveNew } from "@/widgets/form/saveNew";
import { useForm } from "@/widgets/form/useForm";
import { MaintenanceApi, maintenanceKey } from "./MaintenanceApi";
import { priorities, maintenanceWhy } from "./maintenanceWording";

export const showOrderSheet = () => openLayer((layer) => <OrderSheet layer={layer} />);

/**
 * `form.field` binds the inputs by these keys, which are also the ones `createOrder` takes.
 * "normal" has to stay one of the values in `priorities`.
 */
const blank = { title: "", priority: "normal", description: "" };

const OrderSheet = ({ layer }: { layer: LayerHandle }) => {
  const { backend } = useServices();
  const form = useForm({
    about: ["work order"],
    blank,
    save: saveNew((order) => MaintenanceApi.createOrder(backend, order), {
      // The same job may have been done before.
      list: async () => (await MaintenanceApi.load(backend)).orders.filter(({ status }) => status === "open"),
    }),
    failed: maintenanceWhy(S.mtpCreateFailed),
    reloads: [maintenanceKey],
  });
  // Trimmed for the check as in `createOrder`, so a title of blanks counts as missing.
  const { title } = form.draft;
  return (
    <FormSheet layer={layer} form={form} title={S.worNewTitle} saveLabel={S.igCreate}>
      <KsTextField
        label={S.aeTitle}
        problem={title.trim() ? undefined : S.aeNeedName}
        {...form.field("title")}
      />
      <KsChipField label={S.worPriority} options={priorities()} {...form.field("priority")} />
      <KsTextField label={S.worDesc} {...form.field("description")} />
    </FormSheet>
  );
};
