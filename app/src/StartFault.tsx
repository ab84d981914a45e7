import BrokenIcon from "~icons/material-symbols/sentiment-dissatisfied-outline-rounded";
import { KsButton, KsEmptyState } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./StartFault.module.css";

/** In place of an app that could not start. Who has no luck with another try may go on without what is stored. */
export const StartFault = ({ onSignIn }: { onSignIn: () => void }) => (
  <main className={styles.page}>
    <KsEmptyState
      icon={BrokenIcon}
      title={S.somethingWentWrong}
      onRetry={() => location.reload()}
      extra={
        <KsButton look="text" onClick={onSignIn}>
          {S.login}
        </KsButton>
      }
    />
  </main>
);
