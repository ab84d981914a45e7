import BrokenIcon from "~icons/material-symbols/sentiment-dissatisfied-outline-rounded";
import { KsButton, KsEmptyState, KsGradientButton } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./StartFault.module.css";

interface Props {
  /** What is stored can't be read by any other try. */
  readonly isForeignStore: boolean;
  readonly onSignIn: () => void;
}

/** In place of an app that could not start. Who has no luck with another try may go on without what is stored. */
export const StartFault = ({ isForeignStore, onSignIn }: Props) => (
  <main className={styles.page}>
    <KsEmptyState
      icon={BrokenIcon}
      title={S.somethingWentWrong}
      message={isForeignStore ? S.startStoreUnread : undefined}
      error
      {...(isForeignStore
        ? { extra: <KsGradientButton label={S.login} onPressed={onSignIn} /> }
        : {
            onRetry: () => location.reload(),
            extra: (
              <KsButton look="text" onClick={onSignIn}>
                {S.login}
              </KsButton>
            ),
          })}
    />
  </main>
);
