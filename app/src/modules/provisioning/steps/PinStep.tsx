/*
 * Asks for the PIN of the device and passes it on without spaces around it. An empty one can be
 * submitted too.
 */
import { useState } from "react";
import PinIcon from "~icons/material-symbols/password-rounded";
import { KsForm, KsGradientButton, KsTextField } from "@/config/themes";
import { S } from "@/generated/S";
import { Guide } from "../Guide";

interface Props {
  name: string;
  wasWrong: boolean;
  /** Empty for a device that has none. */
  onPin: (pin: string) => void;
}

export const PinStep = ({ name, wasWrong, onPin }: Props) => {
  // Starts empty, so after a wrong PIN the error is visible at first; it goes with the first
  // character typed and returns if the field is cleared.
  const [pin, setPin] = useState("");
  return (
    <Guide icon={PinIcon} title={S.pvPin(name)} text={S.pvPinHelp}>
      <KsForm onSubmit={() => onPin(pin.trim())}>
        <KsTextField
          label={S.avPin}
          type="password"
          // oxlint-disable-next-line jsx-a11y/no-autofocus
          autoFocus
          value={pin}
          onChange={setPin}
          error={wasWrong && !pin ? S.pvWrongPin : undefined}
        />
        <KsGradientButton type="submit" label={S.pvConnect} />
      </KsForm>
    </Guide>
  );
};
