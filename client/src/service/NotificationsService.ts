/*
 * Lists, counts, marks and deletes notifications. Listing, counting and marking all as read work
 * on one delivery method, "WEB" unless the caller names another, so that their defaults fit
 * together. The calls for a single notification need only its id.
 */
import type { RequestConfig } from "../http/request";
import { readPushNotification, type PushNotificationQuery } from "../model/notification";
import { pageQuery, readPage } from "../model/page";
import { integer } from "../model/read";
import { path } from "./path";
import { RestService } from "./RestService";

const readPushNotifications = readPage(readPushNotification);

export class NotificationsService extends RestService {
  async getNotifications(
    { pageLink, unreadOnly = false, deliveryMethod = "WEB" }: PushNotificationQuery,
    config?: RequestConfig,
  ) {
    const query = { ...pageQuery(pageLink), unreadOnly: String(unreadOnly), deliveryMethod };
    return readPushNotifications(await this.requests.get("/api/notifications", { query, config }));
  }

  /**
   * `config` comes before the delivery method, so a caller who wants only another method passes
   * undefined first.
   */
  async getUnreadNotificationsCount(config?: RequestConfig, deliveryMethod = "WEB") {
    return integer(
      await this.requests.get("/api/notifications/unread/count", { query: { deliveryMethod }, config }),
    );
  }

  async markNotificationAsRead(notificationId: string, config?: RequestConfig) {
    await this.requests.put(path`/api/notification/${notificationId}/read`, { config });
  }

  /**
   * Affects one delivery method per call. A count for another method needs its own call with that
   * method.
   */
  async markAllNotificationsAsRead(config?: RequestConfig, deliveryMethod = "WEB") {
    await this.requests.put("/api/notifications/read", { query: { deliveryMethod }, config });
  }

  async deleteNotification(notificationId: string, config?: RequestConfig) {
    await this.requests.delete(path`/api/notification/${notificationId}`, { config });
  }
}
