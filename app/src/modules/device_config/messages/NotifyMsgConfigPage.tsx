/*
 * Shows one card per notification message, each with its text and a severity that also colours the
 * card. The form takes its reading and saving from textTable, and SlotsScaffold draws a card for
 * each slot.
 */
import NoneIcon from "~icons/material-symbols/notifications-off-outline-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { clamp } from "@/utils/round";
import { ConfigCard } from "../fields/ConfigCard";
import { CfgSelect } from "../fields/fields";
import type { Slot } from "../fields/Settings";
import { SlotsScaffold } from "../frame/SlotsScaffold";
import { textTable } from "../frame/textTable";
import { useConfigForm } from "../frame/useConfigForm";
import { cfgInt } from "../frame/values";

/**
 * In the order of the severity options below, since the code is the index: 0 is teal, 2 is danger.
 */
const severityColors = [Ks.palette.teal, Ks.palette.warning, Ks.palette.danger];

export function NotifyMsgConfigPage() {
  const form = useConfigForm({ of: "messages", ...textTable("notify_msg", "text") });
  return (
    <SlotsScaffold
      form={form}
      title={S.dhbNotify}
      hint={S.dmsNotifyHint}
      none={{ icon: NoneIcon, text: S.dmsNoSlots }}
    >
      {(slot) => <MessageCard message={slot} />}
    </SlotsScaffold>
  );
}

/**
 * The clamp keeps the colour lookup inside the list: a stored severity of 7 gives index 2, and -1
 * gives 0.
 */
const MessageCard = ({ message }: { message: Slot }) => (
  <ConfigCard
    of={message}
    title={`#${message.number}`}
    badge={`#${message.number}`}
    color={severityColors[clamp(cfgInt(message.values["severity"]), 0, 2)]}
    named={63}
    nameKey="text"
    nameHint={S.dmsMessageText}
  >
    <CfgSelect
      of={message}
      name="severity"
      label={S.severity}
      options={[S.dmsInfo, S.warning, S.critical]}
      nearest
    />
  </ConfigCard>
);
