import { TestBed } from '@angular/core/testing';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { LocalSettingsService } from './local-settings.service';
import { UserRelatedSettingsService } from './user-related-settings.service';

describe('settings of the device and its users', () => {
  let user: { id: number } | undefined;

  const restart = () => {
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        {
          provide: CurrentUserProvider,
          useFactory: () => ({
            get user() {
              return user;
            },
          }),
        },
      ],
    });
    return TestBed.inject(UserRelatedSettingsService);
  };

  beforeEach(() => {
    localStorage.clear();
    user = { id: 1 };
  });

  it('keep each user apart, also after a restart', () => {
    restart().changeSetting('agreementsSorting', 'name desc');
    user = { id: 2 };
    const service = restart();
    expect(service.getSetting('agreementsSorting')).toBeUndefined();
    expect(service.getSettingOrOldSettingFromLocalStorage('agreementsSorting')).toBe('company_name asc');
    service.changeSetting('agreementsSorting', 'price asc');

    user = { id: 1 };
    expect(service.getSetting('agreementsSorting')).toBe('name desc');
    user = undefined;
    expect(service.getSetting('agreementsSorting')).toBeUndefined();
  });

  it('take over what an earlier version stored for the whole device', () => {
    localStorage.setItem('nestedIssuesListsSorting', 'created_at asc');
    localStorage.setItem('favoriteFilterKeys', '["overdue"]');
    const service = restart();
    expect(service.getSettingOrOldSettingFromLocalStorage('nestedIssuesListsSorting')).toBe('created_at asc');
    expect(service.getSettingOrOldSettingFromLocalStorage('favoriteFilterKeys')).toEqual(['overdue']);
  });

  it('keep the switches of the device', () => {
    new LocalSettingsService().changeSetting('photoWatermark', true);
    const { settings } = new LocalSettingsService();
    expect(settings).toMatchObject({
      imagesOptimization: true,
      trackGeolocation: true,
      photoWatermark: true,
    });

    localStorage.setItem('localSettings', 'broken');
    expect(new LocalSettingsService().settings.photoWatermark).toBe(false);
  });
});
