-- The last day on which a notice to the device failed.
alter table push_subscriptions add column failed date;
