/*
 * A text field for the key of a reading, with a button that opens the picker. The button needs a
 * deviceId; without one the key can only be typed. Both ways end in the same onChange.
 */
import ChooseIcon from "~icons/material-symbols/unfold-more-rounded";
import { KsIconButton, KsTextField } from "@/config/themes";
import { S } from "@/generated/S";
import { pickKey } from "./KeyPicker";

interface Props {
  label: string;
  deviceId: string | undefined;
  value: string;
  onChange: (key: string) => void;
}

/** @public The key of a reading: typed, or chosen from what the device reports. */
export const KeyField = ({ deviceId, value, onChange, label }: Props) => {
  const choose = async () => {
    // No key, or an empty one, leaves the field as it is.
    const key = await pickKey({ deviceId, chosen: value });
    if (key) onChange(key);
  };
  return (
    <KsTextField
      exact
      label={label}
      value={value}
      onChange={onChange}
      suffix={
        deviceId && (
          <KsIconButton icon={ChooseIcon} size={22} label={S.edReading} onClick={() => void choose()} />
        )
      }
    />
  );
};
