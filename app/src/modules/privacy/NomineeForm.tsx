/*
 * Shows, saves and removes the account's one nominee. The form loads the stored nominee, or blanks
 * if there is none, and edits a draft of it. Saving writes the draft through PrivacyApi, while
 * removal is a separate action that also resets the form. Both name the privacy key for reloading,
 * and either one makes the fields read-only while it runs.
 */
import {
  KsButton,
  KsCard,
  KsForm,
  KsFormProblem,
  KsLine,
  KsSectionHeader,
  KsTextField,
} from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import { Loaded } from "@/widgets/page/Loaded";
import { PrivacyApi, type Nominee } from "./PrivacyApi";
import styles from "./PrivacyPage.module.css";
import { privacyWhy } from "./privacyWording";

/**
 * Stands in when the backend has no nominee, so that the draft has a text for each field. Its
 * empty name also keeps the remove button hidden.
 */
const nobody: Nominee = { name: "", contact: "", relationship: "" };

export const NomineeForm = () => {
  const form = useForm({
    about: ["privacy", "nominee"],
    ...saveOver({
      read: async ({ backend }) => (await PrivacyApi.nominee(backend)) ?? nobody,
      write: (nominee, { backend }) => PrivacyApi.saveNominee(backend, nominee),
    }),
    done: S.prvNomineeSaved,
    failed: privacyWhy,
    reloads: [PrivacyApi.key],
  });
  const removal = useAction({
    async run(_, { backend }) {
      await PrivacyApi.removeNominee(backend);
      // Reached only when the deletion has succeeded. If it fails, the form keeps what it holds
      // and privacyWhy words the error.
      form.drop();
      await form.load.reload();
    },
    done: S.prvNomineeRemoved,
    failed: privacyWhy,
    reloads: [PrivacyApi.key],
  });
  // Looks at the nominee before editing, not at the draft, so typing a first name doesn't bring up
  // the remove button.
  const isNamed = Boolean(form.before?.name);
  // The problem text is passed on only while the trimmed value is empty, so a name of spaces alone
  // still gets it. Relationship comes without a text and may stay blank.
  const field = (name: keyof Nominee, problem?: string) => ({
    autoComplete: "off",
    readOnly: form.saving || removal.isBusy(),
    value: form.draft?.[name] ?? "",
    problem: form.draft?.[name].trim() ? undefined : problem,
    onChange: (text: string) => form.change({ [name]: text }),
  });

  return (
    <section>
      <KsSectionHeader title={S.prvNominee} />
      <KsCard>
        <Loaded small load={form.load} why={privacyWhy}>
          {() => (
            <KsForm onSubmit={() => void form.save()}>
              <p className={styles.text}>{S.prvNomineeBody}</p>
              <KsTextField label={S.prvFullName} autoCapitalize="words" {...field("name", S.prwNomName)} />
              <KsTextField label={S.prvEmailPhone} inputMode="email" {...field("contact", S.prwNomContact)} />
              <KsTextField label={S.prvRelationship} {...field("relationship")} />
              <KsFormProblem text={form.problem} />
              <KsLine wrap align="stretch" justify="end">
                {isNamed && (
                  <KsButton look="text" danger busy={removal.isBusy()} onClick={() => void removal.run()}>
                    {S.wtRemove}
                  </KsButton>
                )}
                <KsButton type="submit" busy={form.saving}>
                  {isNamed ? S.prvUpdateNominee : S.prvSaveNominee}
                </KsButton>
              </KsLine>
            </KsForm>
          )}
        </Loaded>
      </KsCard>
    </section>
  );
};
