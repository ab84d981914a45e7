import BrokenIcon from "~icons/material-symbols/sentiment-dissatisfied-outline-rounded";
import { KsButton, KsEmptyState, KsGradientButton } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./StartFault.module.css";

interface Props {
  /** No retry will ever be able to read the storage. */
  readonly isForeignStore: boolean;
  readonly onSignIn: () => void;
}

/** Shown in place of an app that could not start. If a retry doesn't help, people can go on without the stored data. */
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
