import { useState } from "react";
import SendIcon from "~icons/material-symbols/send-outline-rounded";
import { KsRadio, KsTextField, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { panelFailText } from "../rpc/panelFailure";

interface Props {
  layer: LayerHandle;
  send: (alert: { title: string; text: string; sev: number }) => Promise<void>;
}

export const AlertSheet = ({ layer, send }: Props) => {
  const [title, setTitle] = useState("");
  const [text, setText] = useState("");
  const [sev, setSev] = useState(1);
  const levels = [S.pcLevelInfo, S.pcLevelWarning, S.pcLevelCritical];
  return (
    <FormSheet
      layer={layer}
      title={S.pcAlertTitle}
      subtitle={S.pcAlertBody}
      saveLabel={S.pcSend}
      saveIcon={SendIcon}
      canSave={title.trim() !== ""}
      onSave={() => send({ title: title.trim(), text: text.trim(), sev })}
      failure={panelFailText}
    >
      <KsTextField
        label={S.pcAlertHeading}
        value={title}
        onChange={setTitle}
        maxLength={80}
        counter
        autoCapitalize="sentences"
        // oxlint-disable-next-line jsx-a11y/no-autofocus
        autoFocus
      />
      <KsTextField
        label={S.pcAlertText}
        value={text}
        onChange={setText}
        maxLength={400}
        counter
        multiline
        autoCapitalize="sentences"
      />
      <KsRadio
        label={S.pcAlertLevel}
        options={levels.map((label, value) => ({ label, value }))}
        value={sev}
        onChange={setSev}
      />
    </FormSheet>
  );
};
