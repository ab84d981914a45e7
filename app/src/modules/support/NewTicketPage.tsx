/*
 * Lets somebody write a support ticket and send it. `useForm` holds the draft, and every field is
 * bound to it by name, while the page supplies the blank ticket, how to save it, and the texts for
 * success and failure. Enter in the form and the bar below work on the same form object.
 */
import SendIcon from "~icons/material-symbols/send-outline-rounded";
import { KsCard, KsForm, KsSegmented, KsSelect, KsTextField } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { FormBar } from "@/widgets/form/FormBar";
import { saveNew } from "@/widgets/form/saveNew";
import { useForm } from "@/widgets/form/useForm";
import { KsPage } from "@/widgets/page/KsPage";
import { useLeave } from "@/widgets/page/useLeave";
import styles from "./NewTicketPage.module.css";
import { SupportApi } from "./SupportApi";
import { supportWhy } from "./supportWording";
import { blankTicket } from "./ticketDraft";

export const NewTicketPage = () => {
  const { backend } = useServices();
  const leave = useLeave("/support");
  const form = useForm({
    about: ["ticket"],
    leaving: "keeps",
    blank: blankTicket,
    save: saveNew((ticket) => SupportApi.open(backend, ticket), {
      // Fetches the existing tickets and hands them over with `lastMessageAt` renamed to `at`;
      // their other fields stay as they are.
      list: async () =>
        (await SupportApi.tickets(backend)).map(({ lastMessageAt: at, ...ticket }) => ({ ...ticket, at })),
    }),
    // Leaves for the support page and returns the text that confirms the sending.
    done() {
      leave();
      return S.supSent;
    },
    // Turns the error into a text for people, with the general "not sent" wording handed along.
    failed: (error) => supportWhy(error, S.hlpNotSent),
    reloads: [SupportApi.key],
  });
  // Read directly for the length checks. Both trim first, so spaces don't count: a subject of "
  // abc " has three characters, fewer than the four it needs, and the description needs ten.
  const { draft } = form;

  // The fields are inert while saving, so the draft can't be edited while it is on its way.
  // `FormBar` stands outside that block and isn't affected.
  return (
    <>
      <KsPage title={S.supNew}>
        <KsCard>
          <div className={styles.fields} inert={form.saving}>
            <KsForm onSubmit={() => void form.save()}>
              <KsSelect
                label={S.hlpAbout}
                options={[
                  { value: "question", label: S.hlpCatQuestion },
                  { value: "problem", label: S.hlpCatProblem },
                  { value: "device", label: S.hlpCatDevice },
                  { value: "billing", label: S.hlpCatBilling },
                  { value: "feature", label: S.hlpCatFeature },
                ]}
                {...form.field("category")}
              />
              <KsTextField
                label={S.supSubject}
                placeholder={S.supSubjectHint}
                problem={draft.subject.trim().length < 4 ? S.hlpSubjectShort : undefined}
                {...form.field("subject")}
              />
              <KsTextField
                multiline
                label={S.supWhat}
                placeholder={S.supWhatHint}
                problem={draft.body.trim().length < 10 ? S.hlpBodyShort : undefined}
                {...form.field("body")}
              />
              <KsSegmented
                label={S.worPriority}
                options={[
                  { value: "low", label: S.supLow },
                  { value: "normal", label: S.supNormal },
                  { value: "urgent", label: S.supUrgent },
                ]}
                {...form.field("priority")}
              />
            </KsForm>
          </div>
        </KsCard>
      </KsPage>
      <FormBar form={form} icon={SendIcon} label={S.supSend} />
    </>
  );
};
