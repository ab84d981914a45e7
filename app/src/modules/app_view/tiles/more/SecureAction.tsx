/*
 * Guards one command behind a PIN dialog or a confirmation, then runs it and shows the reply. A
 * click leads to act, which waits for the values, clears the last answer and passes the values to
 * run. From there commandOf builds the command from the binding and callByTile sends it. The prop
 * go only tells whether sending is possible; the command does not pass through it.
 */
import { useRef, useState, type CSSProperties } from "react";
import LockIcon from "~icons/material-symbols/lock-outline-rounded";
import ShieldIcon from "~icons/material-symbols/shield-rounded";
import { ksConfirm, KsSpinner, openLayer, showSnack } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { isDeviceNo } from "@/utils/services/failure/failureOf";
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

/**
 * The arguments that follow the binding in commandOf: the PIN or the design's value, then the
 * second secret if one was asked for.
 */
type Values = readonly [unknown, unknown?];

/** Asks for the values of the command: the PIN and a second secret, or only a confirmation for the design's value. */
const askForValues = async (widget: AppWidget): Promise<Values | undefined> => {
  const { requirePin, value, secondLabel, placeholder } = widget.opts;
  // Only an explicit false drops the PIN; a missing option still asks for it.
  if (requirePin === false) {
    const title = S.avConfirmSend(appLabelOf(widget));
    // Only a missing or null value becomes 1, so a design can send 0 or false. Declining gives
    // undefined, which act takes as nothing to send.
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

/** One guarded command, with the device's answer under its button. */
export const SecureAction = ({ widget, go }: ModeProps) => {
  // Doubles as the sign that this tile is still mounted, since React sets it to null on
  // unmounting.
  const button = useRef<HTMLButtonElement>(null);
  const [result, setResult] = useState<{ outcome: string; message: string }>();
  const color = appColor(widget.style.color) ?? "#ef4444";
  const name = appNameOf(widget);
  const { run, isBusy } = useAction({
    command(values: Values) {
      const { to, does } = commandOf(widget.bind, ...values);
      return { to, stops: false, each: true, name, does };
    },
    repeats: true,
    run(values, services) {
      const { params } = commandOf(widget.bind, ...values);
      return callByTile(services, widget, { params });
    },
    done: replyMessage,
    failed: (error) => whyNotSwitched(error, "", isDeviceNo(error) ? S.avNotAccepted : S.dvCantReach(name)),
    // The answer goes under the button while isOpen holds; otherwise a snack carries it, as the
    // place under the button may be gone.
    tell: (outcome, message, isOpen) => (isOpen ? setResult({ outcome, message }) : void showSnack(message)),
  });

  // The button is marked with aria-disabled, which does not stop clicks, so its onClick checks go
  // and isBusy before it calls this.
  const act = async () => {
    const values = await askForValues(widget);
    // The tile may have come to show another device.
    if (!values || !button.current) return;
    // Otherwise the answer to the previous command would stand under the button while this one
    // runs.
    setResult(undefined);
    await run(values);
  };

  return (
    <>
      <ModeHead widget={widget} icon={ShieldIcon} className={styles.head} />
      <div className={styles.action}>
        <button
          ref={button}
          type="button"
          style={{ "--fill": appLitFill(color), "--on-fill": appOnFill(color) } as CSSProperties}
          aria-disabled={!go || isBusy()}
          aria-busy={isBusy()}
          onClick={() => go && !isBusy() && void act()}
        >
          {isBusy() ? <KsSpinner size={18} /> : <LockIcon />}
          <bdi>{buttonText(widget)}</bdi>
        </button>
        <output data-outcome={result?.outcome}>{result?.message}</output>
      </div>
    </>
  );
};
