/*
 * Shows one support ticket with its messages, lets people reply, and closes the ticket once they
 * have confirmed that. The id from the route leads to a single load, which supplies the title, the
 * status and the messages. Replying and closing both name the support key for reloading, which is
 * how a new message or the closed state gets back to this page. While the closing runs, the reply
 * field is disabled.
 */
import { useParams } from "react-router";
import CloseIcon from "~icons/material-symbols/check-circle-outline-rounded";
import ClosedIcon from "~icons/material-symbols/lock-outline";
import { KsButton, KsNote, KsStack, ksConfirm } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { dateText } from "@/utils/format";
import { mergeText } from "@/utils/mergeEdits";
import { MessageField } from "@/widgets/MessageField";
import { saveNew } from "@/widgets/form/saveNew";
import { useForm } from "@/widgets/form/useForm";
import { KsPage } from "@/widgets/page/KsPage";
import { SupportApi, type TicketMessage } from "./SupportApi";
import { supportWhy, ticketStatus } from "./supportWording";
import styles from "./TicketThreadPage.module.css";

/** The messages of a ticket, oldest first, and a field to reply. */
export const TicketThreadPage = () => {
  const { id = "" } = useParams();
  const { backend } = useServices();
  // For ticket 7 this is "support", "tickets", "7". The list's key is its beginning, so reloading
  // by that key covers the open thread too.
  const key = [...SupportApi.key, id];
  const thread = useLoad({ key, load: () => SupportApi.get(backend, id) });
  // Undefined until the thread has loaded. Until then the page has its general title, and the
  // ticket doesn't count as closed.
  const ticket = thread.data?.ticket;
  const isClosed = ticket?.status === "closed";

  const reply = useForm({
    about: ["ticket", id],
    leaving: "keeps",
    blank: { text: "" },
    goesOn: true,
    merge: mergeText,
    save: saveNew(({ text }) => SupportApi.reply(backend, id, text.trim()), {
      isSaid: true,
      // Gives the messages in the shape of the form, so `body` becomes `text`. It asks the server
      // instead of using `thread.data`, which may date from before the last attempt to send.
      list: async () =>
        (await SupportApi.get(backend, id)).messages.map(({ createdAt, body }) => ({
          createdAt,
          text: body,
        })),
    }),
    failed: (error) => supportWhy(error, S.hlpNotSent),
    reloads: [SupportApi.key],
  });
  // `isClosed` comes from the loaded ticket, so it changes only with the reload.
  // `busyUntilReloaded` bridges that gap: without it, the field and the button would be usable
  // again for a moment after the closing.
  const close = useAction({
    confirm: () =>
      ksConfirm({
        title: S.supClose,
        message: S.hlpCloseConfirm,
        confirmLabel: S.hlpCloseTicket,
        cancelLabel: S.hlpKeepOpen,
      }),
    run: () => SupportApi.close(backend, id),
    failed: (error) => supportWhy(error),
    reloads: [SupportApi.key],
    busyUntilReloaded: key,
  });

  return (
    <KsPage
      title={ticket?.subject || S.supTitle}
      subtitle={ticket ? ticketStatus(ticket).label : ""}
      load={thread}
      failedTitle={S.hlpNotLoaded}
      why={supportWhy}
    >
      {({ messages }) => (
        <>
          <KsStack as="ol" gap={14}>
            {messages.map((message, place) => (
              // oxlint-disable-next-line react/no-array-index-key -- a thread only grows at its end
              <Message key={place} {...message} />
            ))}
          </KsStack>
          {/* Unsent text stays visible, so that people can copy it after support has closed the ticket. */}
          {(!isClosed || reply.unsaved) && (
            <div className={styles.reply}>
              <MessageField
                label={S.supReply}
                sendLabel={S.supSend}
                {...reply.field("text")}
                busy={reply.saving}
                problem={reply.problem}
                disabled={close.isBusy() || isClosed}
                onSend={() => void reply.save()}
              />
            </div>
          )}
          {isClosed ? (
            <KsNote icon={ClosedIcon} text={S.hlpClosedNote} />
          ) : (
            <KsButton
              look="text"
              className={styles.close}
              icon={CloseIcon}
              busy={close.isBusy()}
              onClick={() => void close.run()}
            >
              {S.supClose}
            </KsButton>
          )}
        </>
      )}
    </KsPage>
  );
};

/**
 * A message without an author's name is signed as support or as the user, depending on `staff`.
 * React would write a false `data-staff` out as the text "false", so undefined is passed to leave
 * the attribute off. `bdi` keeps a right-to-left name from reordering the date beside it.
 */
const Message = ({ body, staff, authorName, createdAt }: TicketMessage) => (
  <li className={styles.message} data-staff={staff || undefined}>
    <p className={styles.body} dir="auto">
      {body}
    </p>
    <p className={styles.author}>
      <bdi>{authorName ?? (staff ? S.hlpSupportName : S.hlpYou)}</bdi> · {dateText(createdAt, "day", "time")}
    </p>
  </li>
);
