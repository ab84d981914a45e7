/*
 * Asks for confirmation before stored data is deleted, for one device or for the whole company.
 * The presence of a device decides the request, the wording, the name to type and the scope of the
 * estimate. The form holds the two extra choices and the typed name, while the estimate loads
 * beside it and has no say in whether the form can be saved. After a deletion is accepted, the
 * data page's overview is among what the form reloads.
 */
import DeleteIcon from "~icons/material-symbols/delete-forever-outline-rounded";
import DownloadIcon from "~icons/material-symbols/download-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import { Ks, KsCheckbox, KsNote, KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { useForm } from "@/widgets/form/useForm";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { companyWhyAny } from "../companyWhy";
import styles from "./data.module.css";
import type { DataJob, Deletion } from "./DataJob";
import type { DataDevice } from "./DataOverview";
import { estimateLine, shownName } from "./dataWording";

interface Props {
  layer: LayerHandle<DataJob>;
  companyName: string;
  /**
   * Undefined means all devices of the company, so a caller must not leave it out by mistake.
   */
  device: DataDevice | undefined;
}

/** Without a device it deletes the data of all. */
export const showDeleteSheet = (companyName: string, device?: DataDevice) =>
  void openLayer<DataJob>((layer) => <DeleteSheet layer={layer} companyName={companyName} device={device} />);

/**
 * Alarms and history are kept unless someone ticks them, and the empty confirmation has to be
 * filled in by hand.
 */
const blank: Deletion = { includeAlarms: false, includeHistory: false, confirm: "" };

const red = { gradient: "linear-gradient(135deg, #d12730, #b81f4b)", glow: "#d12730" };

/**
 * Makes the comparison forgiving about case and outer spaces: " Pump A " matches "pump a", but
 * "PumpA" doesn't, because inner spaces count.
 */
const plain = (name: string) => name.trim().toLowerCase();

function DeleteSheet({ layer, companyName, device }: Props) {
  const form = useForm({
    // Never restored as a draft, because people must type the confirmation each time.
    about: ["deletion", device?.deviceId],
    fleeting: true,
    blank,
    save: (deletion, { backend }) =>
      device
        ? CompanyApi.deleteDeviceData(backend, device.deviceId, deletion)
        : CompanyApi.deleteAllData(backend, deletion),
    done: S.cdDeleting,
    failed: companyWhyAny,
    reloads: [companyKeys.data],
  });
  const { confirm, includeAlarms, includeHistory } = form.draft;
  // This is the device's name and not its label, although the title shows the label where there is
  // one. The text field's own label spells out the expected name, so people can see which one to
  // type.
  const expected = device?.name ?? companyName;
  // The device's id is part of the key, so that estimates for different devices, or for the whole
  // company, don't get mixed up.
  const estimate = useLoad({
    key: ["company", "deletionPreview", device?.deviceId],
    // Only the estimate for all devices can carry the remark that the real amount may be larger,
    // hence the second argument. A reply that can't be read becomes a sentence here too, and isn't
    // an error.
    load: async ({ backend }) =>
      estimateLine(await CompanyApi.previewDeletion(backend, device?.deviceId), !device),
    once: true,
  });

  return (
    <FormSheet
      layer={layer}
      form={form}
      title={device ? S.cdDeleteDevice(shownName(device)) : S.cdDeleteAll}
      {...red}
      saveLabel={device ? S.cdDeleteBtn : S.cdDeleteAllBtn}
      icon={DeleteIcon}
      canSave={plain(confirm) === plain(expected)}
    >
      <KsNote
        boxed
        icon={WarningIcon}
        color={Ks.palette.danger}
        text={device ? S.cdDeleteDeviceMsg : S.cdDeleteAllMsg(companyName)}
      />
      <output className={styles.estimate}>
        {estimate.data ?? (estimate.error === undefined ? S.cdCounting : S.cdCantCount)}
      </output>
      <div>
        <KsCheckbox
          label={S.cdAlarms}
          helper={S.cdAlarmsBody}
          checked={includeAlarms}
          onChange={(includeAlarms) => form.change({ includeAlarms })}
        />
        <KsCheckbox
          label={S.cdHistory}
          helper={S.cdHistoryBody}
          checked={includeHistory}
          onChange={(includeHistory) => form.change({ includeHistory })}
        />
      </div>
      <KsNote icon={DownloadIcon} text={S.cdExportFirst} />
      <KsTextField label={S.cdTypeToConfirm(expected)} autoComplete="off" exact {...form.field("confirm")} />
    </FormSheet>
  );
}
