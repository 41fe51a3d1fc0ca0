import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { MenuController } from '@ionic/angular/menu-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { UserService } from '../session/user.service';
import { NavbarComponent } from './navbar.component';

describe('NavbarComponent', () => {
  const menus = { open: vi.fn() };
  const router = { navigateByUrl: vi.fn() };

  async function tapLeft(icon: string) {
    const fixture = TestBed.createComponent(NavbarComponent);
    fixture.componentRef.setInput('leftContent', icon);
    const left = vi.fn();
    fixture.componentInstance.onLeftClick.subscribe(left);
    await fixture.whenStable();
    const button: HTMLButtonElement = fixture.nativeElement.querySelector('button');
    button.click();
    return { shown: button.textContent.trim(), left };
  }

  beforeEach(() => {
    localStorage.clear();
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: MenuController, useValue: menus },
        { provide: Router, useValue: router },
        { provide: UserService, useValue: { permissions: [] } },
      ],
    });
  });

  it('opens the side menu by itself', async () => {
    const { left } = await tapLeft('menu');
    expect(menus.open).toHaveBeenCalledExactlyOnceWith('first');
    expect(left).not.toHaveBeenCalled();
  });

  it('leads home in place of the menu inside WeChat', async () => {
    localStorage.setItem('appEnv', 'wechat');
    const { shown } = await tapLeft('menu');
    expect(shown).toBe('home');
    expect(router.navigateByUrl).toHaveBeenCalledExactlyOnceWith('/wechat/wechatTabs/home');
    expect(menus.open).not.toHaveBeenCalled();
  });

  it('hands any other tap to the page', async () => {
    localStorage.setItem('appEnv', 'wechat');
    const { shown, left } = await tapLeft('chevron_left');
    expect(shown).toBe('chevron_left');
    expect(left).toHaveBeenCalledOnce();
  });
});
