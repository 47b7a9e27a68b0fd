import type { SentPush } from '../browserSetup';
import type { AppleNotification, DeliveredNotification, GoogleMessage } from './types';

const alertOf = ({ title, body, alert = { title, body } }: SentPush) => alert;

/** One without an id is recognised by what it says. */
const identityOf = (push: SentPush): string => push.id ?? JSON.stringify(push);

/** As iOS hands it over while the app runs. */
export const toAppleNotification = (push: SentPush): AppleNotification => ({
  identity: identityOf(push),
  alert: alertOf(push),
  data: { aps: { alert: alertOf(push) }, ...push.data },
});

/** As iOS hands over the notification that launched the app. */
export const toLaunchNotification = (push: SentPush): AppleNotification => ({
  identity: identityOf(push),
  alert: alertOf(push),
  data: { ...push.data },
});

/** As it lies in iOS's notification centre. */
export const toDeliveredNotification = (push: SentPush): DeliveredNotification => ({
  identity: identityOf(push),
  identifier: identityOf(push),
  userInfo: { aps: { alert: alertOf(push) }, ...push.data },
});

/** As Android hands it over; a push with neither title nor body has no visible part. */
export const toGoogleMessage = ({ id, title, body, data }: SentPush): GoogleMessage => ({
  messageId: id,
  ...(title === undefined && body === undefined ? {} : { notification: { title, body } }),
  data: { ...data },
});
