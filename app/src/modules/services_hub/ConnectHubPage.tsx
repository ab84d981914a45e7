/*
 * Shows a tappable row for each entry that connectEntries gives for the current viewer, in the
 * order of that list. The path is both the row's React key and its destination, so two entries
 * mustn't share one.
 */
import { settings } from "@/config/settings";
import { KsGroup, KsRow } from "@/config/themes";
import { useViewer } from "@/core/navigation/access";
import { navigateTo } from "@/utils/appRouter";
import { KsPage } from "@/widgets/page/KsPage";
import { connectEntries } from "./connectEntries";

/** The pages for running a company's system, one line each. */
export function ConnectHubPage() {
  const viewer = useViewer();
  return (
    <KsPage title={settings.webAppName}>
      <KsGroup>
        {connectEntries(viewer).map(({ path, title, line, icon }) => (
          <KsRow key={path} icon={icon} title={title} subtitle={line} onTap={() => navigateTo(path)} />
        ))}
      </KsGroup>
    </KsPage>
  );
}
