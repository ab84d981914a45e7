import { useRef, useState, type CSSProperties } from "react";
import LockIcon from "~icons/material-symbols/lock-outline-rounded";
import ShieldIcon from "~icons/material-symbols/shield-rounded";
import { ksConfirm, KsSpinner, openLayer } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { thud } from "@/platform/haptics";
import * as read from "@/utils/read";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { isDeviceNo, mayBeDone } from "@/utils/services/failure/failureOf";
import type { AppWidget } from "../../design/AppWidget";
import { callByTile, commandOf } from "../../live/useCommand";
import { appColor } from "../../values/colors";
import { replyMessage } from "../../values/reply";
import { appLabelOf, appNameOf } from "../../values/words";
import { appLitFill, appOnFill } from "../frame/light";
import type { ModeProps } from "./Mode";
import { ModeHead } from "./ModeHead";
import { PinDialog, type Secrets } from "./PinDialog";
import styles from "./SecureAction.module.css";

const buttonText = (widget: AppWidget) => read.text(widget.opts["buttonText"]) ?? appLabelOf(widget);

/** What the command carries: the PIN and a second secret, or after a plain question the design's value. */
const askForValues = async (widget: AppWidget): Promise<readonly [unknown, unknown?] | undefined> => {
  const { requirePin, value, secondLabel, placeholder } = widget.opts;
  if (requirePin === false) {
    const title = S.avConfirmSend(appLabelOf(widget));
    return (await ksConfirm({ title, message: "", confirmLabel: S.yes })) ? [value ?? 1] : undefined;
  }
  return openLayer<Secrets>((layer) => (
    <PinDialog
      layer={layer}
      title={buttonText(widget)}
      secondLabel={read.text(secondLabel)}
      placeholder={read.text(placeholder)}
    />
  ));
};

const whyNotTaken = (error: unknown, name: string) =>
  mayBeDone(error)
    ? S.cmNoAnswer(name)
    : whyNotSwitched(error, "", isDeviceNo(error) ? S.avNotAccepted : S.dvCantReach(name));

/** One guarded command, with the device's answer under its button. */
export const SecureAction = ({ widget, go }: ModeProps) => {
  const services = useServices();
  const button = useRef<HTMLButtonElement>(null);
  const [result, setResult] = useState<{ isTaken: boolean; message: string }>();
  const [isBusy, setBusy] = useState(false);
  const color = appColor(widget.style.color) ?? "#ef4444";

  const act = async () => {
    const values = await askForValues(widget);
    // The tile may have come to show another device.
    if (!values || !button.current) return;
    setResult(undefined);
    setBusy(true);
    const { to, params, does } = commandOf(widget.bind, ...values);
    const order = { to, stops: false, each: true, name: appNameOf(widget), does };
    const send = () => callByTile(services, widget, { params });
    try {
      const reply = await services.commands.send({ ...order, send });
      setResult({ isTaken: true, message: replyMessage(reply) });
    } catch (error) {
      thud();
      setResult({ isTaken: false, message: whyNotTaken(error, appNameOf(widget)) });
    }
    setBusy(false);
  };

  return (
    <>
      <ModeHead widget={widget} icon={ShieldIcon} className={styles.head} />
      <div className={styles.action}>
        <button
          ref={button}
          type="button"
          style={{ "--fill": appLitFill(color), "--on-fill": appOnFill(color) } as CSSProperties}
          aria-disabled={!go || isBusy}
          aria-busy={isBusy}
          onClick={() => go && !isBusy && void act()}
        >
          {isBusy ? <KsSpinner size={18} /> : <LockIcon />}
          <bdi>{buttonText(widget)}</bdi>
        </button>
        <output data-taken={result?.isTaken}>{result?.message}</output>
      </div>
    </>
  );
};
