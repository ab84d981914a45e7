import { settings } from "@/config/settings";
import { KsCard, KsConstrained, KsGradientHeader, KsIconChip, KsListTile } from "@/config/themes";
import { useLogin } from "@/core/context/services";
import { navigateTo } from "@/utils/appRouter";
import { connectEntries } from "./connectEntries";
import styles from "./ConnectHubPage.module.css";

/** The pages for running a company's system, one line each. */
export function ConnectHubPage() {
  const user = useLogin((state) => state.user);
  return (
    <>
      <KsGradientHeader title={settings.webAppName} />
      <KsConstrained>
        <div className={styles.list}>
          <KsCard padding={0}>
            {connectEntries(user).map(({ path, title, line, icon }) => (
              <KsListTile
                key={path}
                opens
                leading={<KsIconChip icon={icon} />}
                title={title}
                subtitle={line}
                onTap={() => navigateTo(path)}
              />
            ))}
          </KsCard>
        </div>
      </KsConstrained>
    </>
  );
}
