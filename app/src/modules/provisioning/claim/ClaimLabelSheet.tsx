import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import AddIcon from "~icons/material-symbols/add-rounded";
import WifiIcon from "~icons/material-symbols/wifi-add-outline-rounded";
import { KsButton, KsTextField, type LayerHandle, openLayer, showSnack } from "@/config/themes";
import { useLogin, useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { KestrinPermissions } from "@/utils/permissions";
import { FormSheet } from "@/widgets/form/FormSheet";
import { useForm } from "@/widgets/form/useForm";
import type { ClaimKeys, Label } from "../SetUpRequest";
import { claim, giveName, whyNotNamed } from "./claim";
import { ClaimApi } from "./ClaimApi";

/** The device was added to the company, but not renamed. */
class NotNamed extends Error {}

interface Needs {
  /** Opens the set-up of a device that isn't on the Wi-Fi yet, which may be why the platform doesn't know it. */
  onSetUp?: (keys: ClaimKeys) => void;
}

/** Adds the device on a label to the company. True if it belongs to the company now. */
export const showClaimLabelSheet = async (label: Label, needs: Needs = {}): Promise<boolean> =>
  (await openLayer<boolean>((layer) => <ClaimLabelSheet {...label} {...needs} layer={layer} />)) === true;

const blank = { name: "" };

const ClaimLabelSheet = (props: Label & Needs & { layer: LayerHandle<boolean> }) => {
  const { serial, layer, onSetUp, ...keys } = props;
  const services = useServices();
  const queries = useQueryClient();
  const mayName = useLogin(({ user }) => KestrinPermissions.device(user, "rename"));
  // The code works once: if only the renaming fails, the next try must not claim again.
  const [isClaimed, setClaimed] = useState(false);
  const [isUnknown, setUnknown] = useState(false);

  const add = async ({ name }: typeof blank) => {
    const isNew = isClaimed || (await claim(services, keys));
    setClaimed(true);
    const label = name.trim();
    if (label) {
      await giveName(services, keys.deviceName, label).catch((cause: unknown) =>
        Promise.reject(new NotNamed("Not named", { cause })),
      );
      void queries.invalidateQueries();
    }
    showSnack(isNew || label ? S.claimLabelAdded(label || keys.deviceName) : S.claimLabelAlready);
    return true;
  };

  const why = (error: unknown) => {
    if (error instanceof NotNamed) return whyNotNamed(keys.deviceName, error.cause);
    const sentence = ClaimApi.why(error);
    setUnknown(sentence === S.claimLabelFailed);
    return sentence;
  };
  const form = useForm({ about: ["claim", keys.deviceName], blank, save: add, failed: why });
  const setUp = () => {
    layer.close();
    onSetUp?.({ ...keys, label: form.draft.name.trim() });
  };

  return (
    <FormSheet
      layer={layer}
      form={form}
      title={S.claimLabelTitle}
      subtitle={S.claimLabelSerial(serial)}
      saveLabel={isClaimed ? S.dvSave : S.claimLabelAdd}
      icon={AddIcon}
    >
      {mayName && (
        <KsTextField
          label={S.claimLabelName}
          helper={S.claimLabelNameHelp(keys.deviceName)}
          maxLength={255}
          {...form.field("name")}
        />
      )}
      {isUnknown && onSetUp && (
        <KsButton look="text" icon={WifiIcon} onClick={setUp}>
          {S.claimLabelSetUp}
        </KsButton>
      )}
    </FormSheet>
  );
};
