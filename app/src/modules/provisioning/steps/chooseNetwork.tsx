/*
 * Asks for a Wi-Fi password where the network needs one and passes both to the set-up flow. The
 * dialog is a layer that closes with a string, so the caller can simply await what was typed.
 */
import { useState } from "react";
import LockedIcon from "~icons/material-symbols/wifi-lock-rounded";
import {
  KsForm,
  KsFullScreen,
  KsGradientButton,
  KsTextField,
  type LayerHandle,
  openLayer,
} from "@/config/themes";
import { S } from "@/generated/S";
import { PageBody } from "@/widgets/page/KsPage";
import type { SetUpFlow } from "../flow/SetUpFlow";
import { Guide } from "../Guide";
import type { WifiNetwork } from "../protocol/wifiScan";

/** Connects the device to a network, after asking for the password if there is one. */
export const chooseNetwork = async (flow: SetUpFlow, network: WifiNetwork): Promise<void> => {
  // Undefined is kept for a dialog that was closed without a password; an open network skips the
  // dialog.
  const password = network.isOpen
    ? ""
    : await openLayer<string>((layer) => <PasswordDialog layer={layer} name={network.name} />);
  // Compared with undefined and not tested for truth, because an open network has no password and
  // must still be sent.
  if (password !== undefined) await flow.send(network, password);
};

/**
 * The typed text stays in this component until the form is submitted, which closes the layer with
 * it. The field shows the text only while the layer is open, so the password is gone from it as
 * soon as closing begins.
 */
const PasswordDialog = ({ layer, name }: { layer: LayerHandle<string>; name: string }) => {
  const [password, setPassword] = useState("");
  return (
    <KsFullScreen layer={layer} title={name}>
      <PageBody>
        <Guide icon={LockedIcon} title={S.wifiPasswordMessage(name)} text={S.pvPasswordHelp}>
          <KsForm onSubmit={() => layer.close(password)}>
            <KsTextField
              label={S.wifiPassword}
              type="password"
              // oxlint-disable-next-line jsx-a11y/no-autofocus
              autoFocus
              maxLength={64}
              problem={password ? undefined : S.passwordRequireText}
              value={layer.open ? password : ""}
              onChange={setPassword}
            />
            <KsGradientButton type="submit" label={S.continueText} />
          </KsForm>
        </Guide>
      </PageBody>
    </KsFullScreen>
  );
};
