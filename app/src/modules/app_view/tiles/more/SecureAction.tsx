import { useState, type CSSProperties } from "react";
import LockIcon from "~icons/material-symbols/lock-outline-rounded";
import ShieldIcon from "~icons/material-symbols/shield-rounded";
import { ksConfirm, KsSpinner, openLayer } from "@/config/themes";
import { S } from "@/generated/S";
import { thud } from "@/platform/haptics";
import * as read from "@/utils/read";
import type { AppWidget } from "../../design/AppWidget";
import type { Sender } from "../../live/appFlip";
import { appColor } from "../../values/colors";
import { buildPayload } from "../../values/payload";
import { replyMessage, replyRefuses } from "../../values/reply";
import { appLabelOf } from "../../values/words";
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

/** One guarded command, with the device's answer under its button. */
export const SecureAction = ({ widget, live, command, go }: ModeProps) => {
  const [result, setResult] = useState<{ isTaken: boolean; message: string }>();
  const color = appColor(widget.style.color) ?? "#ef4444";

  const act = async ({ isShown, onSend }: Sender) => {
    const values = await askForValues(widget);
    if (!values || !isShown()) return undefined;
    setResult(undefined);
    onSend?.();
    const { ok, response } = await live.request(widget, buildPayload(widget.bind, ...values));
    const isTaken = ok && !replyRefuses(response);
    if (!isTaken && isShown()) thud();
    // Without an answer nobody knows whether the device did it.
    const message = ok ? replyMessage(response, isTaken) : S.dvCantReach(appLabelOf(widget));
    setResult({ isTaken, message });
    return isTaken;
  };

  return (
    <>
      <ModeHead widget={widget} icon={ShieldIcon} className={styles.head} />
      <div className={styles.action}>
        <button
          type="button"
          style={{ "--fill": appLitFill(color), "--on-fill": appOnFill(color) } as CSSProperties}
          aria-disabled={!go}
          aria-busy={command.isBusy}
          onClick={() => go && void command.run(act)}
        >
          {command.isBusy ? <KsSpinner size={18} /> : <LockIcon aria-hidden />}
          <bdi>{buttonText(widget)}</bdi>
        </button>
        <output data-taken={result?.isTaken}>{result?.message}</output>
      </div>
    </>
  );
};
