import { useEffect, useRef, useState } from "react";
import SparkleIcon from "~icons/material-symbols/auto-awesome-outline-rounded";
import { Ks, KsAppBar, KsIconChip, KsLinearProgress, KsStatusPill } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { MessageField } from "@/widgets/MessageField";
import { useForm } from "@/widgets/form/useForm";
import { askOps, suggestions, type OpsMessage } from "./askOps";
import styles from "./OpsAssistantPage.module.css";
import { thing } from "@/utils/services/device/thing";

const Bubble = ({ fromUser, text, detail, ok }: OpsMessage) => (
  <div className={styles.message} data-own={fromUser}>
    <p dir="auto">{text}</p>
    {detail && <KsStatusPill dot label={detail} color={ok ? Ks.palette.success : Ks.palette.warning} />}
  </div>
);

/** Questions and commands in plain words. The conversation ends with the page. */
export const OpsAssistantPage = () => {
  const { backend, commands } = useServices();
  const [messages, setMessages] = useState<readonly OpsMessage[]>([]);
  const form = useForm({
    about: ["question to the assistant"],
    // Like the conversation.
    leaving: "drops",
    blank: { text: "" },
    goesOn: true,
    // The text moves from the field into the conversation at once.
    save: async ({ text }) => void ask(text),
  });
  const sending = messages.at(-1)?.fromUser === true;
  const end = useRef<HTMLDivElement>(null);

  useEffect(() => {
    if (messages.length > 0) end.current?.scrollIntoView({ block: "end" });
  }, [messages]);

  const ask = async (words: string) => {
    const text = words.trim();
    if (!text || sending) return;
    setMessages([...messages, { fromUser: true, text }]);
    const answer = await commands.follow(thing(), askOps(backend, text));
    setMessages((said) => [...said, answer]);
  };

  return (
    <div ref={end} className={styles.page}>
      <KsAppBar title={S.rstOpsTitle} />
      <main className={styles.chat}>
        {messages.length === 0 && (
          <div className={styles.empty}>
            <KsIconChip icon={SparkleIcon} size={56} />
            <h2>{S.rstOpsAsk}</h2>
            {suggestions.map((text) => (
              <button key={text} type="button" lang="en" dir="ltr" onClick={() => void ask(text)}>
                {text}
              </button>
            ))}
          </div>
        )}
        <div role="log" className={styles.messages}>
          {messages.map((message, place) => (
            // oxlint-disable-next-line react/no-array-index-key -- a conversation only grows at its end
            <Bubble key={place} {...message} />
          ))}
        </div>
        <div className={styles.composer}>
          {sending && <KsLinearProgress label={S.ksLoading} />}
          <MessageField
            returnSends
            label={S.rstOpsHint}
            sendLabel={S.supSend}
            {...form.field("text")}
            busy={sending}
            onSend={() => void (sending || form.save())}
          />
        </div>
      </main>
    </div>
  );
};
