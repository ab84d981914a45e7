/*
 * Lets people send a request about their personal data. The chosen kind decides the hint, the
 * label of the details and whether a short text is reported as a problem. Saving trims the details
 * and posts them, with the open requests at hand as a list to compare with. The form then shows a
 * receipt with the reference and, if known, the due date.
 */
import SendIcon from "~icons/material-symbols/send-outline-rounded";
import {
  KsButton,
  KsCard,
  KsForm,
  KsFormProblem,
  KsLine,
  KsSectionHeader,
  KsSelect,
  KsTextField,
} from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { saveNew } from "@/widgets/form/saveNew";
import { useForm } from "@/widgets/form/useForm";
import { PrivacyApi, requestKinds, type PrivacyRequest, type RequestKind } from "./PrivacyApi";
import styles from "./PrivacyPage.module.css";
import { kindWording, privacyWhy, receivedLine } from "./privacyWording";

/**
 * Counted after trimming, and only for kinds that need details.
 */
const fewestCharacters = 10;
/**
 * Also gives the draft its type. The first kind needs no details, so a fresh form doesn't start
 * with a problem.
 */
const blank: { kind: RequestKind; details: string } = { kind: "access", details: "" };

export const RequestForm = ({ responseDays }: { responseDays: number }) => {
  const { backend } = useServices();
  const form = useForm<typeof blank, PrivacyRequest>({
    about: ["privacy", "request"],
    blank,
    goesOn: true,
    save: saveNew(({ kind, details }) => PrivacyApi.request(backend, kind, details.trim()), {
      // They may have made the same request before.
      list: async () => (await PrivacyApi.requests(backend)).filter(({ status }) => status === "open"),
      // The cast changes only the type. The list above already holds parsed requests, so nothing
      // has to be converted.
      answerFor: (request) => request as unknown as PrivacyRequest,
    }),
    // The result may be a bare true instead of a request. Then there is no reference to quote, so
    // no receipt is shown.
    done: (request) => (request === true ? undefined : receivedLine(request)),
    failed: privacyWhy,
    reloads: [PrivacyApi.key],
  });
  const { kind, details } = form.draft;
  const { hint, needsDetails } = kindWording(kind);
  // For a correction, " too short " counts 9 characters once trimmed and is reported, while 10 are
  // enough. For an access request even an empty text passes.
  const isShort = needsDetails && details.trim().length < fewestCharacters;

  return (
    <section>
      <KsSectionHeader title={S.prvMakeRequest} />
      <KsCard>
        <KsForm onSubmit={() => void form.save()}>
          <p className={styles.text}>{S.prvRequestBody(responseDays)}</p>
          <KsSelect
            label={S.prvWhatAbout}
            options={requestKinds.map((value) => ({ value, label: kindWording(value).name }))}
            {...form.field("kind")}
          />
          <KsTextField
            multiline
            label={needsDetails ? S.prvDetails : S.prvDetailsOpt}
            helper={hint}
            problem={isShort ? S.prvMoreText : undefined}
            readOnly={form.saving}
            {...form.field("details")}
          />
          <KsFormProblem text={form.problem} />
          <KsLine wrap align="stretch" justify="end">
            <KsButton type="submit" icon={SendIcon} busy={form.saving}>
              {form.saving ? S.prvSending : S.prvSend}
            </KsButton>
          </KsLine>
        </KsForm>
      </KsCard>
    </section>
  );
};
