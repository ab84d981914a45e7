import { useState } from "react";
import { KsButton, KsCard, KsForm, KsSectionHeader, KsTextField } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { PrivacyApi, type Nominee } from "./PrivacyApi";
import styles from "./PrivacyPage.module.css";
import { privacyWhy } from "./privacyWording";

const nobody: Nominee = { name: "", contact: "", relationship: "" };

export const NomineeForm = ({ nominee }: { nominee: Nominee | undefined }) => {
  const { backend } = useServices();
  // The fields follow the server until people type in them.
  const [typed, setTyped] = useState<Nominee>();
  const shown = typed ?? nominee ?? nobody;

  const change = useAction({
    run: (named: Nominee | null) =>
      named ? PrivacyApi.saveNominee(backend, named) : PrivacyApi.removeNominee(backend),
    idOf: (named) => (named ? "save" : "remove"),
    oneAtATime: true,
    done: (_, named) => (named ? S.prvNomineeSaved : S.prvNomineeRemoved),
    failed: privacyWhy,
    reloads: [PrivacyApi.key],
    busyUntilReloaded: PrivacyApi.key,
  });
  const send = async (named: Nominee | null) => {
    if (await change.run(named)) setTyped(undefined);
  };
  const field = (name: keyof Nominee) => ({
    autoComplete: "off",
    readOnly: change.isBusy(),
    value: shown[name],
    onChange: (text: string) => setTyped({ ...shown, [name]: text }),
  });
  const needed = (name: keyof Nominee, problem: string) => ({
    ...field(name),
    problem: shown[name].trim() ? undefined : problem,
  });

  return (
    <section>
      <KsSectionHeader title={S.prvNominee} />
      <KsCard>
        <KsForm onSubmit={() => void send(shown)}>
          <p className={styles.text}>{S.prvNomineeBody}</p>
          <KsTextField label={S.prvFullName} autoCapitalize="words" {...needed("name", S.prwNomName)} />
          <KsTextField
            label={S.prvEmailPhone}
            inputMode="email"
            autoCapitalize="none"
            {...needed("contact", S.prwNomContact)}
          />
          <KsTextField label={S.prvRelationship} {...field("relationship")} />
          <div className={styles.buttons}>
            {nominee && (
              <KsButton look="text" danger busy={change.isBusy("remove")} onClick={() => void send(null)}>
                {S.wtRemove}
              </KsButton>
            )}
            <KsButton type="submit" busy={change.isBusy("save")}>
              {nominee ? S.prvUpdateNominee : S.prvSaveNominee}
            </KsButton>
          </div>
        </KsForm>
      </KsCard>
    </section>
  );
};
