/*
 * A form for writing an alert to a panel, with a title, a text and a level. useForm holds the
 * draft, and `field` connects each input to its part of it. On saving, the trimmed values go to
 * `send`, which the caller provides, so the sheet itself doesn't call the panel.
 */
import SendIcon from "~icons/material-symbols/send-outline-rounded";
import { KsRadio, KsTextField, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { useForm } from "@/widgets/form/useForm";
import { panelFailText } from "../rpc/panelFailure";

/**
 * Serves as the empty form and, through its type, as the shape of an alert. A `sev` of 1
 * preselects the warning level.
 */
const blank = { title: "", text: "", sev: 1 };

interface Props {
  layer: LayerHandle;
  panelId: string;
  send: (alert: typeof blank) => Promise<void>;
}

export const AlertSheet = ({ layer, panelId, send }: Props) => {
  const form = useForm({
    about: ["panel alert", panelId],
    blank,
    // Trimmed here as well as in `canSave`, so a title of spaces can't be saved and none are sent
    // around the real text. The text itself may be empty.
    save: ({ title, text, sev }) => send({ title: title.trim(), text: text.trim(), sev }),
    failed: panelFailText,
  });
  const { draft, field } = form;
  // The position in this list is the value that is sent: 0 for info, 1 for warning, 2 for
  // critical. Reordering it would change what the levels mean.
  const levels = [S.pcLevelInfo, S.pcLevelWarning, S.pcLevelCritical];
  return (
    <FormSheet
      layer={layer}
      form={form}
      title={S.pcAlertTitle}
      subtitle={S.pcAlertBody}
      saveLabel={S.pcSend}
      icon={SendIcon}
      canSave={draft.title.trim() !== ""}
    >
      <KsTextField
        label={S.pcAlertHeading}
        {...field("title")}
        maxLength={80}
        counter
        autoCapitalize="sentences"
        // oxlint-disable-next-line jsx-a11y/no-autofocus
        autoFocus
      />
      <KsTextField
        label={S.pcAlertText}
        {...field("text")}
        maxLength={400}
        counter
        multiline
        autoCapitalize="sentences"
      />
      <KsRadio
        label={S.pcAlertLevel}
        options={levels.map((label, value) => ({ label, value }))}
        {...field("sev")}
      />
    </FormSheet>
  );
};
