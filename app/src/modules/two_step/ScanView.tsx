/*
 * Leads people through adding the account to an authenticator app: first a QR code and a key to
 * copy or type, then a field for the code that the app shows. The QR code, the key and the link
 * all come from the one `authUrl` in the config. Only the typed code is kept here. It goes to the
 * parent through `onCode`, either when the field is complete or when the form is submitted, and
 * the parent passes back `busy` and `problem`.
 */
import type { JsonObject } from "@kestrin/client";
import { useState, type ReactNode } from "react";
import CheckIcon from "~icons/material-symbols/check-rounded";
import OutsideIcon from "~icons/material-symbols/open-in-new-rounded";
import {
  KsButton,
  KsCard,
  KsCodeField,
  KsCopyButton,
  KsForm,
  KsGradientButton,
  showSnack,
} from "@/config/themes";
import { QrCode } from "@/widgets/QrCode";
import { S } from "@/generated/S";
import { openLink } from "@/platform/openLink";
import * as read from "@/utils/read";
import styles from "./twoStep.module.css";

interface Props {
  config: JsonObject;
  problem: string | undefined;
  busy: boolean;
  onCode: (code: string) => void;
  onCancel: () => void;
}

/** Shows the key for the authenticator app, and asks for a code to confirm it. */
export const ScanView = ({ config, problem, busy, onCode, onCancel }: Props) => {
  const [code, setCode] = useState("");
  const authUrl = read.text(config["authUrl"]) ?? "";
  // `URL.parse` gives null for text that is no address, where `new URL` would throw and take the
  // page down.
  const secret = URL.parse(authUrl)?.searchParams.get("secret") ?? "";

  const openApp = async () => {
    // An error while opening and a plain false mean the same to people, so both end in the same
    // message.
    if (!(await openLink(authUrl).catch(() => false))) showSnack(S.tfNoApp);
  };
  // The key is shown in groups of four for easier typing: ABCDEFGHIJ becomes ABCD EFGH IJ. The
  // copy button gives it without the spaces.
  return (
    <KsForm onSubmit={() => onCode(code)}>
      <Step number={1} title={S.tfAddTo}>
        <QrCode text={authUrl} label={S.tfAddTo} />
        <p className={styles.text}>{S.tfOnPhone}</p>
        <div className={styles.key}>
          <code dir="ltr">{secret.match(/.{1,4}/g)?.join(" ")}</code>
          <KsCopyButton text={secret} label={S.tfCopyKey} done={S.tfKeyCopied} />
        </div>
        <KsButton look="text" icon={OutsideIcon} onClick={() => void openApp()}>
          {S.tfOpenApp}
        </KsButton>
      </Step>
      <Step number={2} title={S.tfEnterShown}>
        <KsCodeField
          label={S.digitsCode(6)}
          value={code}
          error={problem}
          onChange={setCode}
          onComplete={onCode}
        />
      </Step>
      <KsGradientButton type="submit" icon={CheckIcon} label={busy ? S.tfChecking : S.tfTurnOn} busy={busy} />
      <KsButton look="text" disabled={busy} onClick={onCancel}>
        {S.cancel}
      </KsButton>
    </KsForm>
  );
};

const Step = ({ number, title, children }: { number: number; title: string; children: ReactNode }) => (
  <KsCard gap={12}>
    <h2 className={styles.title}>
      <span className={styles.number}>{number}</span>
      {title}
    </h2>
    {children}
  </KsCard>
);
